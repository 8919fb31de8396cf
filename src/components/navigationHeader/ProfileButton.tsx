/*
 * Renders the player's photo, or a spinner while it loads, as a button that pushes the profile
 * screen onto the stack of `parentComponentId`. The profile and the loading flag come from the
 * store, and a press also updates the store before it navigates.
 */
import {ActivityIndicator} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {ProfilePhoto} from '@/components/profilePhoto/ProfilePhoto';
import {Triangle} from '@/components/Triangle';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {createTitledTopBar} from '@/navigation/options';
import {navigation} from '@/platform/navigation';
import {selectIsLoadingGlobal, selectUserProfile, useAppDispatch, useReduxSelector} from '@/store';
import {setViewingPickEmLobby} from '@/store/ui';
import {COLORS, scaledWidth} from '@/theme';
import {isIOS} from '@/utils/platform';

import {barColor, styles} from './navigationHeader.styles';

/** iOS shows the default logo instead of a title. */
const profileTitle = isIOS() ? undefined : createTitledTopBar({text: 'navTitles.profile'});

export function ProfileButton({parentComponentId}: {parentComponentId: string}) {
  const profile = useReduxSelector(selectUserProfile);
  // A profile that is already in the store stays visible during a reload. If loading ends without
  // a profile, `ProfilePhoto` is rendered with an undefined image instead of the spinner.
  const isLoading = useReduxSelector(selectIsLoadingGlobal) && !profile;
  const dispatch = useAppDispatch();

  const openProfile = () => {
    // The pick'em lobby flag is cleared before the push, so it is already false when the profile
    // screen opens.
    dispatch(setViewingPickEmLobby({viewingPickEmLobby: false}));
    const screen = NAVIGATION_SCREENS.PROFILE.HOME;
    // On iOS `profileTitle` is undefined, and spreading undefined adds no keys, so only `visible`
    // is set for the top bar.
    const options = {topBar: {visible: true, ...profileTitle}, bottomTabs: {visible: false}};
    navigation.push(parentComponentId, {id: screen, name: screen, options}).catch(() => {});
  };

  return (
    <PressableOpacity
      accessibilityLabel={t('navTitles.profile')}
      style={styles.profile}
      onPress={openProfile}
      // A touch on the spinner would be lost when the photo replaces it.
      pointerEvents="box-only"
    >
      {isLoading ? (
        <ActivityIndicator color={COLORS.SECONDARY_TEXT} style={styles.profilePlaceholder} />
      ) : (
        <ProfilePhoto userImage={profile?.image} height={scaledWidth(32)} />
      )}
      <Triangle width={scaledWidth(10)} height={scaledWidth(8)} color={barColor} />
    </PressableOpacity>
  );
}

/*
 * Shows the profile photo in one of three forms: a spinner during an upload, a plain photo, or a
 * photo that can be tapped if `editable` is set. A tap runs `uploadProfilePhoto` from the hook,
 * which handles the popup, the picker and the upload. This component only turns the result into a
 * banner.
 */
import {ActivityIndicator, View, type StyleProp, type ViewStyle} from 'react-native';
import type {ImageStyle} from 'expo-image';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {UserImageWithFallback} from '@/components/images/UserImageWithFallback';
import {Text} from '@/components/Text';
import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showFailure, showNagAlert} from '@/navigation/messages';
import {COLORS, createThemedStyles, FONT_WEIGHTS, scaledWidth, Typography, wp} from '@/theme';
import type {ImageAsset} from '@/utils/images';

import {useUpdateProfilePhoto} from './useUpdateProfilePhoto';

const {styles} = createThemedStyles({
  base: {
    container: {alignItems: 'center', justifyContent: 'center'},
    label: {
      position: 'absolute',
      bottom: 0,
      alignSelf: 'center',
      justifyContent: 'center',
      width: wp(20),
      height: scaledWidth(18),
      borderBottomLeftRadius: 8,
      borderBottomRightRadius: 8,
      backgroundColor: COLORS.PRIMARY_CTA,
    },
    labelText: {
      ...Typography.ALT_TEXT_LINK,
      fontWeight: FONT_WEIGHTS.REGULAR,
      color: COLORS.PRIMARY_TEXT,
      textAlign: 'center',
    },
  },
  editions: {
    sports_tessel: {
      label: {backgroundColor: COLORS.BASE_CONTAINER_SECONDARY},
      labelText: {color: COLORS.TERTIARY_TEXT},
    },
  },
});

type Props = {
  /** Lets the player tap the photo to replace it. */
  editable?: boolean;
  userImage?: ImageAsset | null;
  /**
   * Used for both dimensions of the spinner and as the `size` of the photo, so the layout keeps
   * its space when one replaces the other.
   */
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
  profilePictureStyle?: StyleProp<ImageStyle>;
};

/** Profile photo of the signed-in player, or a spinner during an upload. */
export function ProfilePhoto({
  editable = false,
  userImage,
  height,
  containerStyle,
  profilePictureStyle,
}: Props) {
  const {uploadProfilePhoto, isLoading} = useUpdateProfilePhoto();

  // Shows one banner at most. If the player cancels, the result is `{success: false}` without an
  // error, so neither branch runs and nothing is shown.
  const replacePhoto = async () => {
    const {success, error} = await uploadProfilePhoto();
    if (error) showFailure(error);
    else if (success) showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'profile.edit.photo.success'});
  };

  const photo = <UserImageWithFallback image={userImage} size={height} style={profilePictureStyle} />;

  // Must come before the `editable` check. It removes the pressable photo during an upload, so
  // that a second tap can't start another one.
  if (isLoading) {
    return (
      <View style={[styles.container, containerStyle]}>
        <ActivityIndicator
          accessibilityLabel="Uploading"
          color={COLORS.BRAND_PRIMARY}
          style={{width: height, height}}
        />
      </View>
    );
  }
  if (!editable) return <View style={[styles.container, containerStyle]}>{photo}</View>;
  // The label lies on top of the photo's bottom edge and belongs to the same pressable, so a tap
  // on either one opens the popup.
  return (
    <View style={[styles.container, containerStyle]}>
      <PressableOpacity
        accessibilityLabel={`${t('profile.menu.change')}: ${t('profile.edit.photo.title')}`}
        onPress={replacePhoto}
      >
        {photo}
        <View style={styles.label}>
          <Text style={styles.labelText}>{t('profile.menu.change')}</Text>
        </View>
      </PressableOpacity>
    </View>
  );
}

import {useRef, useState} from 'react';
import {View} from 'react-native';

import {ModalHeader, OnboardingInput, OnboardingInputHeader, Text} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {useLogOut} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {FormFields} from '@/screens/shared/FormFields';
import {styles} from '@/screens/shared/FormModal.styles';
import {FormPage} from '@/screens/shared/FormPage';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {getSignedInUserId} from '@/store';
import {
  isClientError,
  PlayerChangedError,
  NoResponseError,
  useRunIfNotBusy,
  isDefiniteFailure,
} from '@/utils';

import {useSelfExcludeUser, type ExclusionYears} from './useSelfExcludeUser';

type Props = ScreenProps & {limit: ExclusionYears};

/** Warns players that the exclusion may have failed even though they were logged out. */
const showUnconfirmedWarning = () =>
  showFailure(null, {
    type: NagAlertTypes.WARNING,
    i18nKey: 'profile.responsibleGaming.exclusionUnconfirmed',
    autoDismiss: false,
    disableModalDismiss: true,
  });

/** Last step of a self-exclusion. Players must type a word to confirm it. */
export function ConfirmExclusion({componentId, limit}: Props) {
  const [typedText, setTypedText] = useState('');
  const {selfExcludeUser, isLoading} = useSelfExcludeUser();
  const {logOut} = useLogOut();
  const {runIfNotBusy} = useRunIfNotBusy();
  /** Set after a request with an unknown outcome, such as a lost response. */
  const mayBeExcluded = useRef(false);

  const isReady = typedText === t('profile.responsibleGaming.exclusionConfirmationText');

  const exclude = async (): Promise<void> => {
    const {error} = await selfExcludeUser({limit});
    // Log out even if the player has closed this modal.
    if (!error) return logOut();

    if (error instanceof PlayerChangedError) {
      // The session ended before the exclusion was confirmed. Don't show the warning to another player.
      const isLoggedOut = !getSignedInUserId();
      if (isLoggedOut) showUnconfirmedWarning();
      return;
    }

    if (mayBeExcluded.current && isClientError(error)) {
      // The previous request probably succeeded, so the backend rejected this one.
      logOut();
      showUnconfirmedWarning();
      return;
    }

    if (!mayBeExcluded.current && !isDefiniteFailure(error)) {
      mayBeExcluded.current = true;
      // Retry once. We can't check whether the player is excluded, but a second request is harmless.
      if (error instanceof NoResponseError) return exclude();
    }
    showFailure(error, {i18nKey: 'profile.responsibleGaming.confirmExclusionError'});
  };

  const confirm = async () => {
    if (isReady) await runIfNotBusy(exclude);
  };

  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} />
      <FormPage
        footer={
          <View style={styles.bottomBar}>
            <View style={styles.button}>
              <SubmitButton
                i18nKey="profile.responsibleGaming.confirmExclusionButton"
                onPress={confirm}
                isReady={isReady}
                isLoading={isLoading}
              />
            </View>
          </View>
        }
      >
        <Text accessibilityRole="header" style={[styles.title, styles.titleAlone]}>
          {t('profile.responsibleGaming.confirmExclusionTitle')}
        </Text>
        <FormFields isLocked={isLoading} style={styles.field}>
          <OnboardingInputHeader text={t('profile.responsibleGaming.confirmExclusionLabel')} />
          <OnboardingInput
            accessibilityLabel={t('profile.responsibleGaming.confirmExclusionLabel')}
            value={typedText}
            onChangeText={setTypedText}
            autoComplete="off"
            returnKeyType="done"
            onSubmitEditing={confirm}
          />
        </FormFields>
      </FormPage>
    </View>
  );
}

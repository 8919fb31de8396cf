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

/** Whoever finds themselves logged out takes it for the exclusion. */
const tellUnconfirmed = () =>
  showFailure(null, {
    type: NagAlertTypes.WARNING,
    i18nKey: 'profile.responsibleGaming.exclusionUnconfirmed',
    autoDismiss: false,
    disableModalDismiss: true,
  });

/** The last step before an exclusion, which takes a word to type: a slip of the finger can't get here. */
export function ConfirmExclusion({componentId, limit}: Props) {
  const [typed, setTyped] = useState('');
  const {selfExcludeUser, isLoading} = useSelfExcludeUser();
  const {logOut} = useLogOut();
  const {runIfNotBusy} = useRunIfNotBusy();
  /** An answer got lost. */
  const isInDoubt = useRef(false);

  const isReady = typed === t('profile.responsibleGaming.exclusionConfirmationText');

  const exclude = async (): Promise<void> => {
    // Also when the page has been closed meanwhile: the exclusion holds.
    const {error} = await selfExcludeUser({limit});
    if (!error) return logOut();
    if (error instanceof PlayerChangedError) return getSignedInUserId() ? undefined : tellUnconfirmed();
    if (isInDoubt.current && isClientError(error)) {
      // Most likely the first one holds, and no other is taken. The next log-in will tell.
      logOut();
      return tellUnconfirmed();
    }
    if (!isInDoubt.current && !isDefiniteFailure(error)) {
      isInDoubt.current = true;
      // No record tells whether it holds, but asked for twice it is the same exclusion.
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
            value={typed}
            onChangeText={setTyped}
            autoComplete="off"
            returnKeyType="done"
            onSubmitEditing={confirm}
          />
        </FormFields>
      </FormPage>
    </View>
  );
}

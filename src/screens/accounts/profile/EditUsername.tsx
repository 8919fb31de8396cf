import {useRef, useState} from 'react';
import {View} from 'react-native';

import {PressableOpacity, Text} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {clearFailure, showFailure, useNavigation, type NagAlertProps} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {FormModal} from '@/screens/shared/FormModal';
import {styles} from '@/screens/shared/FormModal.styles';
import {selectUserUsername, useReduxSelector} from '@/store';
import {validateUsername} from '@/utils';

import {useCheckUsername} from '../useCheckUsername';
import {useGenerateUsername} from '../useGenerateUsername';
import {UsernameInput} from '../UsernameInput';
import {useUpdateUsername} from './useUpdateUsername';

const showUsernameError = (reason: string, banner: Partial<NagAlertProps> = {}) =>
  showFailure({errorCode: `localErrors.${reason}`}, {autoDismiss: true, ...banner});

export function EditUsername({componentId}: ScreenProps) {
  const username = useReduxSelector(selectUserUsername) ?? '';
  const [draft, setDraft] = useState(username);
  const {generateUsername, isLoading: isGenerating} = useGenerateUsername();
  const {checkUsername, isLoading: isChecking} = useCheckUsername();
  const {updateUsername, confirmPreviousUpdate, isLoading: isSaving} = useUpdateUsername();
  const {dismissModal, resumeIfCurrentPage} = useNavigation(componentId);

  const lastSubmittedUsername = useRef('');

  const isReady = validateUsername(draft);
  const isLoading = isGenerating || isChecking || isSaving;

  const fillInGeneratedUsername = async () => {
    clearFailure();
    const {error, username: generatedUsername} = await resumeIfCurrentPage(generateUsername());
    if (error) showFailure(error);
    else setDraft(generatedUsername);
  };

  const save = async () => {
    if (!isReady || isLoading) return;
    if (draft === username) {
      return showUsernameError('usernameNotChanged', {
        type: NagAlertTypes.WARNING,
        additionalOptions: {username},
      });
    }

    const check = await resumeIfCurrentPage(checkUsername({username: draft}));
    if (check.error) return showFailure(check.error);
    // If the last update succeeded but its response was lost, the username already belongs to this player. Check
    // this before `valid`, because the server may call taken usernames invalid.
    const mayBelongToPlayer = check.exists && draft === lastSubmittedUsername.current;
    if (mayBelongToPlayer) {
      const {success: belongsToPlayer} = await resumeIfCurrentPage(confirmPreviousUpdate(draft));
      if (belongsToPlayer) {
        void dismissModal();
        return;
      }
    }
    if (check.valid === false) return showUsernameError('invalidUsername');
    if (check.exists) return showUsernameError('usernameExists');

    lastSubmittedUsername.current = draft;
    const {error} = await updateUsername(draft);
    if (error) return showFailure(error);
    void dismissModal();
  };

  return (
    <FormModal
      componentId={componentId}
      title="profile.edit.username.header"
      body="profile.edit.username.body"
      label="profile.edit.username.placeholder"
      button="profile.edit.username.button"
      isReady={isReady}
      isLoading={isLoading}
      onSubmit={save}
    >
      <UsernameInput
        accessibilityLabel={t('profile.edit.username.placeholder')}
        value={draft}
        onChangeText={setDraft}
        returnKeyType="done"
        onSubmitEditing={save}
      />
      <View style={styles.help}>
        <Text style={styles.rule}>
          {draft && draft !== username && !isReady && t('onboarding.signUp.username.validation')}
        </Text>
        <PressableOpacity
          testID="profile.edit.username.generate"
          hitSlop={12}
          disabled={isLoading}
          visualDisable={false}
          onPress={fillInGeneratedUsername}
        >
          <Text style={styles.linkText}>{t('profile.edit.username.generate')}</Text>
        </PressableOpacity>
      </View>
    </FormModal>
  );
}

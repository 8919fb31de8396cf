import {useRef, useState} from 'react';
import {View, type TextInput} from 'react-native';

import {HeroComponent, HeroComponentTypes, HeroHeader} from '@/components';
import {t} from '@/i18n';
import {showFailure, createTitledTopBar} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {isAndroid} from '@/utils';

import {useResetPassword} from '../useResetPassword';
import {isAcceptablePassword} from './isAcceptablePassword';
import {styles} from './onboarding.styles';
import {PasswordInput} from './PasswordInput';
import {PasswordRuleIndicator, PasswordRules} from './PasswordRules';

type Props = {
  /** Shown so that players notice if a reset link is for a different account. Empty if unknown. */
  emailAddress?: string;
  code: string;
};

export function ResetPassword({emailAddress = '', code}: Props) {
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const confirmationInput = useRef<TextInput>(null);
  const {resetPassword, isLoading} = useResetPassword();

  const isAcceptable = isAcceptablePassword(password);
  const isConfirmed = password === confirmation;
  const isReady = isAcceptable && isConfirmed;

  const submit = async () => {
    if (!isReady || isLoading) return;
    const {error} = await resetPassword({emailAddress, code, password});
    if (error) showFailure(error);
  };

  return (
    <FormPage>
      <HeroHeader>
        <HeroComponent
          type={emailAddress ? HeroComponentTypes.TITLE_SUBTITLE : HeroComponentTypes.TITLE}
          title={t('onboarding.resetPassword.createNew')}
          subtitle={emailAddress}
        />
      </HeroHeader>
      <FormFields isLocked={isLoading} style={styles.formContainer}>
        <PasswordInput
          isNew
          label={t('onboarding.resetPassword.choosePasswordHeader')}
          value={password}
          onChangeText={setPassword}
          returnKeyType="next"
          onSubmitEditing={() => isAcceptable && confirmationInput.current?.focus()}
        />
        <PasswordRules password={password} isShown />
        <View style={styles.inputGutter} />
        <PasswordInput
          isNew
          label={t('onboarding.resetPassword.confirmPasswordHeader')}
          inputRef={confirmationInput}
          value={confirmation}
          onChangeText={setConfirmation}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <View style={styles.rulesContainer}>
          {confirmation !== '' && (
            <PasswordRuleIndicator
              message={t('onboarding.validation.passwords.match')}
              satisfied={isConfirmed}
            />
          )}
        </View>
        <SubmitButton
          i18nKey="onboarding.resetPassword.confirmButton"
          onPress={submit}
          isReady={isReady}
          isLoading={isLoading}
        />
      </FormFields>
    </FormPage>
  );
}
ResetPassword.options = isAndroid()
  ? {topBar: createTitledTopBar({text: 'onboarding.resetPassword.topBarText'})}
  : {};

import {useState} from 'react';
import {View} from 'react-native';

import {HeroComponent, HeroComponentTypes, HeroHeader, OnboardingInputHeader, TextLink} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showFailure, createTitledTopBar, useNavigation} from '@/navigation';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {useConfigService} from '@/services';
import {validateEmail} from '@/utils';

import {useRequestPasswordReset} from '../useRequestPasswordReset';
import {CodeInput} from './CodeInput';
import {styles} from './onboarding.styles';

export const ForgotPasswordHeader = ({showCodeInput}: {showCodeInput: boolean}) => (
  <HeroHeader>
    <HeroComponent
      type={HeroComponentTypes.TITLE_SUBTITLE}
      title={t('onboarding.forgotPassword.header')}
      subtitle={t(
        showCodeInput ? 'onboarding.forgotPassword.enterEmailCodeCopy' : 'onboarding.forgotPassword.copy',
      )}
    />
  </HeroHeader>
);

/** Emails a reset code to the player and then asks for the code. */
export function ForgotPassword() {
  const configService = useConfigService();
  const [emailAddress, setEmailAddress] = useState('');
  const [showCodeInput, setShowCodeInput] = useState(false);
  const [code, setCode] = useState('');
  /** If the player returns from the next screen, typing replaces this code. */
  const [submittedCode, setSubmittedCode] = useState<string>();
  const [cellCount, setCellCount] = useState(() =>
    configService.getValue('defaults.settings.resetCodeLength', 6),
  );
  const {requestPasswordReset, isLoading} = useRequestPasswordReset();
  const {push, resumeIfCurrentPage} = useNavigation();
  const isEmailValid = validateEmail(emailAddress);

  const requestCode = async () => {
    if (!isEmailValid || isLoading) return;
    const {error, length} = await resumeIfCurrentPage(requestPasswordReset({emailAddress}));
    if (error) return showFailure(error);
    if (length) setCellCount(length);
    setShowCodeInput(true);
  };

  const openResetPassword = () => {
    setSubmittedCode(code);
    // Players who already had a code may have skipped the email address.
    const inputs = {emailAddress: isEmailValid ? emailAddress : '', code};
    void push({name: NAVIGATION_SCREENS.ONBOARDING.RESET_PASSWORD, inputs});
  };

  const returnToEmailInput = () => {
    setShowCodeInput(false);
    setCode('');
  };

  return (
    <FormPage>
      <ForgotPasswordHeader showCodeInput={showCodeInput} />
      {showCodeInput ? (
        <View key="code" style={styles.formContainer}>
          <OnboardingInputHeader text={t('onboarding.forgotPassword.codeInput')} />
          <CodeInput
            accessibilityLabel={t('onboarding.forgotPassword.codeInput')}
            length={cellCount}
            value={code}
            onChangeText={setCode}
            isRejected={code === submittedCode}
          />
          <View style={styles.inputGutter} />
          <SubmitButton
            i18nKey="onboarding.forgotPassword.resetPassword"
            onPress={openResetPassword}
            isReady={code.length === cellCount}
            isLoading={false}
          />
          <TextLink onPress={returnToEmailInput} style={styles.formLink}>
            {t('onboarding.forgotPassword.resendCode')}
          </TextLink>
        </View>
      ) : (
        <FormFields key="email" isLocked={isLoading} style={styles.formContainer}>
          <OnboardingInputHeader text={t('onboarding.forgotPassword.email')} />
          <EmailInput
            accessibilityLabel={t('onboarding.forgotPassword.email')}
            value={emailAddress}
            onChangeText={setEmailAddress}
            returnKeyType="send"
            onSubmitEditing={requestCode}
          />
          <View style={styles.inputGutter} />
          <SubmitButton
            i18nKey="onboarding.forgotPassword.submitEmail"
            onPress={requestCode}
            isReady={isEmailValid}
            isLoading={isLoading}
          />
          <TextLink onPress={() => setShowCodeInput(true)} style={styles.formLink}>
            {t('onboarding.forgotPassword.goToCodeInput')}
          </TextLink>
        </FormFields>
      )}
    </FormPage>
  );
}
ForgotPassword.options = {topBar: createTitledTopBar({text: 'onboarding.forgotPassword.title'})};

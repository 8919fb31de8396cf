import {useRef, useState} from 'react';
import {View, type TextInput} from 'react-native';

import {OnboardingInputHeader, TextLink} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {ButtonTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showFailure, showPopup, useNavigation} from '@/navigation';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {useAppDispatch} from '@/store';
import * as registration from '@/store/registration';
import {validateEmail} from '@/utils';

import {useCheckEmail} from '../useCheckEmail';
import {useLogIn} from '../useLogIn';
import {isAcceptablePassword} from './isAcceptablePassword';
import {styles} from './onboarding.styles';
import {PasswordInput} from './PasswordInput';
import {titledUsernameStep} from './titledUsernameStep';

type Props = {
  componentId: string;
  /** The address to start with. */
  email?: string;
};

/** Logs in by e-mail. An address without an account leads on to the sign-up. */
export function EmailLogin({componentId, email: givenEmail = ''}: Props) {
  const [email, setEmail] = useState(givenEmail);
  const [password, setPassword] = useState('');
  const passwordInput = useRef<TextInput>(null);
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {logIn, isLoading: isLoggingIn} = useLogIn();
  const {push, resumeIfCurrentPage} = useNavigation(componentId);
  const dispatch = useAppDispatch();

  const isEmailValid = validateEmail(email);
  const isPasswordValid = isAcceptablePassword(password);
  const isReady = isEmailValid && isPasswordValid;
  const isLoading = isChecking || isLoggingIn;

  const signUpInstead = () => {
    dispatch(registration.setEmail({email}));
    dispatch(registration.setPassword({password}));
    dispatch(registration.setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
    void push(titledUsernameStep);
  };

  const offerSignUp = () =>
    showPopup({
      title: {i18nKey: 'onboarding.loginNoAccount.title'},
      content: {i18nKey: 'onboarding.loginNoAccount.description'},
      buttons: [
        {type: ButtonTypes.SECONDARY, text: {i18nKey: 'onboarding.loginNoAccount.cancel'}},
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'onboarding.loginNoAccount.signup'},
          onPress: signUpInstead,
        },
      ],
    });

  const recoverPassword = () => void push({name: NAVIGATION_SCREENS.ONBOARDING.FORGOT_PASSWORD});

  const submit = async () => {
    if (!isReady || isLoading) return;
    const account = await resumeIfCurrentPage(checkEmail({email}));
    // Without an answer the log-in itself will tell.
    if (account.exists === false) return offerSignUp();

    const method = AuthenticationMethods.EMAIL_PASSWORD;
    const {error} = await resumeIfCurrentPage(logIn({method, email, password}));
    if (error) showFailure(error);
  };

  return (
    <FormFields isLocked={isLoading} style={styles.emailContainer}>
      <OnboardingInputHeader text={t('onboarding.logIn.email')} />
      <EmailInput
        accessibilityLabel={t('onboarding.logIn.email')}
        autoComplete="username"
        textContentType="username"
        value={email}
        onChangeText={setEmail}
        error={email !== '' && !isEmailValid}
        returnKeyType="next"
        onSubmitEditing={() => passwordInput.current?.focus()}
      />
      <View style={styles.inputGutter} />
      <PasswordInput
        label={t('onboarding.logIn.password')}
        inputRef={passwordInput}
        value={password}
        onChangeText={setPassword}
        error={password !== '' && !isPasswordValid}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <View style={styles.inputGutter} />
      <SubmitButton
        i18nKey="onboarding.logIn.submitButton"
        onPress={submit}
        isReady={isReady}
        isLoading={isLoading}
        dimWhileLoading
      />
      <View style={styles.forgotPassword}>
        <TextLink style={styles.forgotPasswordText} onPress={recoverPassword}>
          {t('onboarding.logIn.forgotPasswordButton')}
        </TextLink>
      </View>
    </FormFields>
  );
}

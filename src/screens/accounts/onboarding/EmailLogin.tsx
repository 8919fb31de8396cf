/*
 * Logs a player in with an email address and password held in local state. Submitting runs two
 * requests in order: a check whether the address has an account, then the login itself. If there
 * is no account, a popup offers to sign up instead, and only then are the typed values copied to
 * the registration store for the screens that follow.
 */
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
import {titledUsernameScreen} from './titledUsernameScreen';

type Props = {
  componentId: string;
  /** Prefills the email field. */
  email?: string;
};

/** The email login form. Suggests signing up if the email address has no account. */
export function EmailLogin({componentId, email: initialEmail = ''}: Props) {
  // The prop sets only the first value. If it changes while the form is mounted, the field keeps
  // its text.
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState('');
  // Receives the focus when the player presses "next" in the email field.
  const passwordInput = useRef<TextInput>(null);
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {logIn, isLoading: isLoggingIn} = useLogIn();
  const {push, resumeIfCurrentPage} = useNavigation(componentId);
  const dispatch = useAppDispatch();

  const isEmailValid = validateEmail(email);
  const isPasswordValid = isAcceptablePassword(password);
  const isReady = isEmailValid && isPasswordValid;
  // Either request locks the form and blocks another submission.
  const isLoading = isChecking || isLoggingIn;

  // Moves the player into the sign-up without typing the address and password again. The username
  // screen gets no values from this form directly, so fill the store before the push. The method
  // is set too, because the store may still hold the phone method from the shared tabs.
  const signUpInstead = () => {
    dispatch(registration.setEmail({email}));
    dispatch(registration.setPassword({password}));
    dispatch(registration.setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
    void push(titledUsernameScreen);
  };

  // Only the primary button has a handler. After a cancel, the typed values are still in local
  // state, so the player can correct a mistyped address.
  const showNoAccountPopup = () =>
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

  // Passes no props, so the address typed here isn't handed over to that screen.
  const openForgotPassword = () => void push({name: NAVIGATION_SCREENS.ONBOARDING.FORGOT_PASSWORD});

  const submit = async () => {
    // The keyboard's "go" key gets here without the submit button, so the conditions are checked
    // again.
    if (!isReady || isLoading) return;
    // `exists` has three cases: false ends in the popup, while true and undefined go on to the
    // login. This is why the comparison below is with `false`. A test for `!exists` would tell
    // players that they have no account whenever the check fails.
    const {exists} = await resumeIfCurrentPage(checkEmail({email}));
    // If the check failed, `exists` is undefined. Try to log in anyway.
    if (exists === false) return showNoAccountPopup();

    const method = AuthenticationMethods.EMAIL_PASSWORD;
    // Sends the same `email` that was checked above, because both calls use the values from the
    // render in which `submit` was created.
    const {error} = await resumeIfCurrentPage(logIn({method, email, password}));
    // The form handles only the failure. It doesn't navigate anywhere itself after a successful
    // login.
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
        <TextLink style={styles.forgotPasswordText} onPress={openForgotPassword}>
          {t('onboarding.logIn.forgotPasswordButton')}
        </TextLink>
      </View>
    </FormFields>
  );
}

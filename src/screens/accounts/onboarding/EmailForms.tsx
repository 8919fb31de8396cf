/*
 * Collects an email address and a password in the registration store and validates them on each
 * render. The button and the keyboard's "go" key share one submit function, which leaves the work
 * to the sign-up hook and reacts only if the address was rejected. That rejection is kept in local
 * state and shown with the same message as a malformed address.
 */
import {useRef, useState} from 'react';
import {View, type TextInput} from 'react-native';

import {OnboardingInputHeader, Text, useScreenReaderAnnouncement, WarningIcon} from '@/components';
import {t} from '@/i18n';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {selectRegistrationEmail, selectRegistrationPassword, useAppDispatch, useReduxSelector} from '@/store';
import * as registration from '@/store/registration';
import {COLORS, scaledWidth} from '@/theme';
import {validateEmail} from '@/utils';

import {isAcceptablePassword} from './isAcceptablePassword';
import {styles} from './onboarding.styles';
import {PasswordInput} from './PasswordInput';
import {PasswordRules} from './PasswordRules';
import {useEmailSignUp} from './useEmailSignUp';

/** The email sign-up form. Logs in players who enter the email address and password of an existing account. */
export function EmailForms({componentId}: {componentId: string}) {
  const email = useReduxSelector(selectRegistrationEmail);
  const password = useReduxSelector(selectRegistrationPassword);
  const [isEmailRejected, setIsEmailRejected] = useState(false);
  // Lets the "next" key of the email field move the focus to the password field.
  const passwordInput = useRef<TextInput>(null);
  const {signUp, isLoading} = useEmailSignUp(componentId);
  const dispatch = useAppDispatch();

  const isEmailValid = validateEmail(email);
  // Ignores `isEmailRejected`, so the player can submit the same address again after a rejection.
  const isReady = isEmailValid && isAcceptablePassword(password);
  // An untouched, empty field shows no error, although it isn't valid and keeps the form from
  // being submitted. A rejected address shows the error even if its format is valid.
  const hasEmailError = isEmailRejected || (email !== '' && !isEmailValid);
  const emailError = hasEmailError ? t('onboarding.validation.enterValidEmail') : '';
  // Hooks must run on every render, so this one is also called when there is no error to announce.
  useScreenReaderAnnouncement(emailError);

  const changeEmail = (text: string) => {
    dispatch(registration.setEmail({email: text}));
    // The rejection applied to the previous text and must not mark the new one as wrong.
    setIsEmailRejected(false);
  };

  const submit = async () => {
    // Needed because the "go" key can call this while the form is incomplete or a request is
    // running.
    if (!isReady || isLoading) return;
    // Removes the previous verdict, so the old error isn't shown while the new attempt runs.
    setIsEmailRejected(false);
    const outcome = await signUp({email, password});
    // Any other outcome leaves the form unchanged.
    if (outcome === 'emailRejected') setIsEmailRejected(true);
  };

  return (
    <FormFields isLocked={isLoading} style={styles.emailContainer}>
      <OnboardingInputHeader text={t('onboarding.signUp.emailAddressHeader')} />
      <EmailInput
        accessibilityLabel={t('onboarding.signUp.emailAddressHeader')}
        value={email}
        onChangeText={changeEmail}
        error={hasEmailError}
        returnKeyType="next"
        onSubmitEditing={() => passwordInput.current?.focus()}
      />
      <View style={styles.emailErrorContainer}>
        {hasEmailError && (
          <>
            <WarningIcon width={scaledWidth(14)} color={COLORS.ERROR_ON_DARK} />
            <Text role="alert" style={styles.emailError}>
              {emailError}
            </Text>
          </>
        )}
      </View>
      <PasswordInput
        isNew
        label={t('onboarding.signUp.pickPassword')}
        inputRef={passwordInput}
        value={password}
        onChangeText={text => dispatch(registration.setPassword({password: text}))}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <PasswordRules password={password} isShown={password !== ''} />
      <SubmitButton
        i18nKey="onboarding.signUp.signUpButton"
        onPress={submit}
        isReady={isReady}
        isLoading={isLoading}
      />
    </FormFields>
  );
}

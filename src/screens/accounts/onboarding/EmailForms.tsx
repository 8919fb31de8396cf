import {useRef, useState} from 'react';
import {View, type TextInput} from 'react-native';

import {OnboardingInputHeader, Text, useScreenReaderAnnouncement, WarningIcon} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {ButtonTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {getLogInLayout, showFailure, showPopup, useNavigation} from '@/navigation';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {selectRegistrationEmail, selectRegistrationPassword, useAppDispatch, useReduxSelector} from '@/store';
import * as registration from '@/store/registration';
import {COLORS, scaledWidth} from '@/theme';
import {validateEmail} from '@/utils';

import {useCheckEmail} from '../useCheckEmail';
import {useLogIn} from '../useLogIn';
import {isAcceptablePassword} from './isAcceptablePassword';
import {styles} from './onboarding.styles';
import {PasswordInput} from './PasswordInput';
import {PasswordRules} from './PasswordRules';
import {titledUsernameScreen} from './titledUsernameScreen';

/** The email sign-up form. Logs in players who enter the email address and password of an existing account. */
export function EmailForms({componentId}: {componentId: string}) {
  const email = useReduxSelector(selectRegistrationEmail);
  const password = useReduxSelector(selectRegistrationPassword);
  const [isEmailRejected, setIsEmailRejected] = useState(false);
  const passwordInput = useRef<TextInput>(null);
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {logIn, isLoading: isLoggingIn} = useLogIn();
  const {push, resumeIfCurrentPage} = useNavigation(componentId);
  const dispatch = useAppDispatch();

  const isEmailValid = validateEmail(email);
  const isReady = isEmailValid && isAcceptablePassword(password);
  const isLoading = isChecking || isLoggingIn;
  const hasEmailError = isEmailRejected || (email !== '' && !isEmailValid);
  const emailError = hasEmailError ? t('onboarding.validation.enterValidEmail') : '';
  useScreenReaderAnnouncement(emailError);

  const changeEmail = (text: string) => {
    dispatch(registration.setEmail({email: text}));
    setIsEmailRejected(false);
  };

  const clearForm = () => {
    dispatch(registration.setEmail({email: ''}));
    dispatch(registration.setPassword({password: ''}));
  };

  const showAccountExistsPopup = () =>
    showPopup({
      title: {i18nKey: 'onboarding.signUpAccountExists.title'},
      content: {
        i18nKey: 'onboarding.signUpAccountExists.description',
        additionalOptions: {emailAddress: email},
      },
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'onboarding.signUpAccountExists.cancel'},
          onPress: clearForm,
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'onboarding.signUpAccountExists.login'},
          onPress: () => void push(getLogInLayout({email})),
        },
      ],
    });

  const submit = async () => {
    if (!isReady || isLoading) return;
    setIsEmailRejected(false);
    const {error, exists} = await resumeIfCurrentPage(checkEmail({email}));
    if (error) {
      // The backend rejects invalid email addresses with status 400.
      if (error.statusCode === 400) setIsEmailRejected(true);
      else showFailure(error);
      return;
    }

    if (exists) {
      const method = AuthenticationMethods.EMAIL_PASSWORD;
      const outcome = await resumeIfCurrentPage(logIn({method, email, password}));
      if (outcome.error) showAccountExistsPopup();
      return;
    }

    dispatch(registration.setPhoneNumber({phoneNumber: ''}));
    // The store may contain another method if the player tried to sign up with a social account first.
    dispatch(registration.setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
    void push(titledUsernameScreen);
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

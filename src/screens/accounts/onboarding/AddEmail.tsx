/*
 * Offers two ways to finish a sign-up: submit an email address or skip it. Submitting first asks
 * whether the address already has an account, then either offers the login in a popup or goes on
 * to create the account. The field writes straight to the registration store, so `submit` and the
 * popup work with the same address that the field shows.
 */
import {View} from 'react-native';

import {
  HeroComponent,
  HeroComponentTypes,
  HeroHeader,
  OnboardingInputHeader,
  PressableOpacity,
  Text,
} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {ButtonTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {goToLogIn, showFailure, showPopup, prepareForSubmit, useNavigation} from '@/navigation';
import {EmailInput} from '@/screens/shared/EmailInput';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {selectRegistration, useAppDispatch, useReduxSelector} from '@/store';
import {setEmail, setMethod} from '@/store/registration';
import {validateEmail} from '@/utils';

import {wasRequestSent} from '../sendOnce';
import {useCheckEmail} from '../useCheckEmail';
import {useSignUp} from '../useSignUp';
import {styles} from './onboarding.styles';
import {showSignUpFailure} from './showSignUpFailure';

/** The last step of a phone sign-up. Creates the account, with or without an email address. */
export function AddEmail() {
  const {email, phoneNumber} = useReduxSelector(selectRegistration);
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {signUp, isLoading: isSigningUp} = useSignUp();
  const {resumeIfCurrentPage} = useNavigation();
  const dispatch = useAppDispatch();
  const isReady = validateEmail(email);
  // The check and the sign-up each have their own flag. Either one locks the form.
  const isLoading = isChecking || isSigningUp;

  const logInInstead = () => {
    // The player came here through the phone sign-up, and the login shares the selected method.
    // Switch it to email before opening the login, so that the address passed along meets the
    // email form.
    dispatch(setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
    goToLogIn({email});
  };

  // The cancel button has no handler, so the address stays in the store and the player can change
  // it or skip the step.
  const showAccountExistsPopup = () =>
    showPopup({
      title: {i18nKey: 'profile.add.email.existsError.title'},
      content: {i18nKey: 'profile.add.email.existsError.content', additionalOptions: {email}},
      buttons: [
        {type: ButtonTypes.SECONDARY, text: {i18nKey: 'profile.add.email.existsError.cancelButtonLabel'}},
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'profile.add.email.existsError.okButtonLabel'},
          onPress: logInInstead,
        },
      ],
    });

  const submit = async () => {
    // The keyboard's "go" key also calls this function, so the state of the submit button alone
    // can't prevent an invalid or repeated submission.
    if (!isReady || isLoading) return;
    // An error ends the submission here, so no account is created while it's unknown whether the
    // address is taken.
    const {error, exists} = await resumeIfCurrentPage(checkEmail({email}));
    if (error) return showFailure(error);
    // If the response to an earlier sign-up was lost, the existing account may be the player's own.
    const mayBeOwnAccount = wasRequestSent(phoneNumber);
    // For example, if the address exists and no request was sent for this phone number, the popup
    // appears and no sign-up is sent. If a request was sent before, `signUp` runs again despite
    // the existing account, so a player whose first response got lost isn't turned away.
    if (exists && !mayBeOwnAccount) return showAccountExistsPopup();
    // Receives every result, including a successful one, so `showSignUpFailure` has to accept
    // results without an error.
    showSignUpFailure(await signUp());
  };

  // Doesn't look at `isReady`, because an empty or half-typed address is no obstacle here. The
  // text also stays in the store, so `ignoreEmail` is needed to keep it out of the sign-up. The
  // link is disabled while a request runs, which replaces the `isLoading` check of `submit`.
  const skip = async () => {
    prepareForSubmit();
    showSignUpFailure(await signUp({ignoreEmail: true}));
  };

  return (
    <FormPage>
      <HeroHeader>
        <HeroComponent
          type={HeroComponentTypes.TITLE_SUBTITLE}
          title={t('onboarding.signUp.email.header')}
          subtitle={t('onboarding.signUp.email.body')}
        />
      </HeroHeader>
      <FormFields isLocked={isLoading} style={styles.formContainer}>
        <View style={styles.labelRow}>
          <OnboardingInputHeader text={t('onboarding.signUp.emailAddress')} />
          <Text style={styles.optional}>{t('onboarding.signUp.email.optional')}</Text>
        </View>
        <EmailInput
          accessibilityLabel={t('onboarding.signUp.emailAddress')}
          value={email}
          onChangeText={text => dispatch(setEmail({email: text}))}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
        <View style={styles.inputGutter} />
        <SubmitButton
          i18nKey="onboarding.signUp.email.button"
          onPress={submit}
          isReady={isReady}
          isLoading={isLoading}
        />
        <PressableOpacity
          hitSlop={12}
          disabled={isLoading}
          visualDisable={false}
          onPress={skip}
          style={styles.skip}
        >
          <Text style={styles.skipText}>{t('onboarding.signUp.email.skipCopy')}</Text>
        </PressableOpacity>
      </FormFields>
    </FormPage>
  );
}

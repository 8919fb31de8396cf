import {OnboardingInputHeader, PhoneInput} from '@/components';
import {VerificationIntents} from '@/constants/accounts';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {SubmitButton} from '@/screens/shared/SubmitButton';
import {selectRegistrationPhoneNumber, useAppDispatch, useReduxSelector} from '@/store';
import {setEmail, setPassword, setPhoneNumber} from '@/store/registration';
import {validatePhoneNumber} from '@/utils';

import {useRequestPhoneCode} from '../useRequestPhoneCode';
import {styles} from './onboarding.styles';

/** Asks for a phone number and sends a code to it. Used for both login and sign-up. */
export function PhoneForms({forLogin = false}: {forLogin?: boolean}) {
  const phoneNumber = useReduxSelector(selectRegistrationPhoneNumber);
  const {requestPhoneCode, isLoading} = useRequestPhoneCode();
  const {push, resumeIfCurrentPage, isCurrentPage} = useNavigation();
  const dispatch = useAppDispatch();
  const isReady = validatePhoneNumber(phoneNumber);

  const submit = async () => {
    if (!isReady || isLoading) return;
    // Ignore taps while the next screen is opening, because they would request another code.
    if (!isCurrentPage()) return;
    const intent = VerificationIntents.AUTHENTICATION;
    const response = await resumeIfCurrentPage(requestPhoneCode({phoneNumber, intent}));
    const {error, hasAccount, length: codeLength} = response;
    if (error) return showFailure(error);

    dispatch(setEmail({email: ''}));
    dispatch(setPassword({password: ''}));
    void push({
      name: NAVIGATION_SCREENS.ONBOARDING.VERIFY_PHONE_CODE,
      // If the response lacks `hasAccount`, assume that players on the login screen have an account.
      inputs: {hasAccount: hasAccount ?? forLogin, codeLength, intent},
    });
  };

  return (
    <FormFields isLocked={isLoading} style={styles.phoneContainer}>
      <OnboardingInputHeader text={t('onboarding.signUp.phoneNumber')} />
      <PhoneInput
        accessibilityLabel={t('onboarding.signUp.phoneNumber')}
        value={phoneNumber}
        onChangeText={digits => dispatch(setPhoneNumber({phoneNumber: digits}))}
        returnKeyType="go"
        onSubmitEditing={submit}
      />
      <SubmitButton
        i18nKey={forLogin ? 'onboarding.logIn.submitButton' : 'onboarding.signUp.signUpButton'}
        onPress={submit}
        isReady={isReady}
        isLoading={isLoading}
      />
    </FormFields>
  );
}

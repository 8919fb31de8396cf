/*
 * Decides what follows after a player enters an email address and password. `signUp` checks the
 * address first, then either logs in with the same credentials or prepares the store and opens the
 * username step. If that login fails, a popup offers to clear the form or open the login screen.
 * `isLoading` covers both requests.
 */
import {AuthenticationMethods} from '@/constants/accounts';
import {ButtonTypes} from '@/constants/presentation';
import {getLogInLayout, showFailure, showPopup, useNavigation} from '@/navigation';
import {useAppDispatch} from '@/store';
import * as registration from '@/store/registration';

import {useCheckEmail} from '../useCheckEmail';
import {useLogIn} from '../useLogIn';
import {titledUsernameScreen} from './titledUsernameScreen';

type Credentials = {email: string; password: string};

/** Starts the sign-up with an email address. If the address already has an account, logs the player in instead. */
export function useEmailSignUp(componentId: string) {
  const {checkEmail, isLoading: isChecking} = useCheckEmail();
  const {logIn, isLoading: isLoggingIn} = useLogIn();
  const {push, resumeIfCurrentPage} = useNavigation(componentId);
  const dispatch = useAppDispatch();

  // Only a rejected address is reported to the caller. Undefined covers all other outcomes,
  // including failures already shown here.
  const signUp = async ({email, password}: Credentials): Promise<'emailRejected' | undefined> => {
    const {error, exists: hasAccount} = await resumeIfCurrentPage(checkEmail({email}));
    // The backend rejects invalid email addresses with status 400.
    if (error?.statusCode === 400) return 'emailRejected';
    if (error) showFailure(error);
    else if (hasAccount) await logInOrExplain({email, password});
    else openNextStep();
    return undefined;
  };

  const openNextStep = () => {
    // Removes a number left from an earlier phone attempt, so it doesn't mix with the email
    // sign-up.
    dispatch(registration.setPhoneNumber({phoneNumber: ''}));
    // The store may contain another method if the player tried to sign up with a social account first.
    dispatch(registration.setMethod({method: AuthenticationMethods.EMAIL_PASSWORD}));
    void push(titledUsernameScreen);
  };

  const logInOrExplain = async ({email, password}: Credentials) => {
    const method = AuthenticationMethods.EMAIL_PASSWORD;
    // Any login error leads to the popup, not just a wrong password.
    const {error} = await resumeIfCurrentPage(logIn({method, email, password}));
    if (error) showAccountExistsPopup(email);
  };

  const showAccountExistsPopup = (email: string) =>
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
          // Passes the address along, so the player needn't type it again.
          onPress: () => void push(getLogInLayout({email})),
        },
      ],
    });

  // Empties the stored credentials so the player can start with another address.
  const clearForm = () => {
    dispatch(registration.setEmail({email: ''}));
    dispatch(registration.setPassword({password: ''}));
  };

  return {signUp, isLoading: isChecking || isLoggingIn};
}

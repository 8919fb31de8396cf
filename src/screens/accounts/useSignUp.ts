import {AuthenticationMethods} from '@/constants/accounts';
import {marketingLinks} from '@/platform/marketingLinks';
import {useAuthenticationService, useGoogleAnalyticsService} from '@/services';
import type {Referral} from '@/services/AuthenticationService';
import {selectAccessToken, selectRegistration, store} from '@/store';
import {handleNetworkError, isClientError, useRequest} from '@/utils';

import {getSignUpCredentials} from './getSignUpCredentials';
import {sendOnce, showPreviousRequestWarning} from './sendOnce';
import {getAccountKey, useLogIn, type LogInOutcome} from './useLogIn';

type SignUpInput = {
  /** Creates the account without the email address that the player typed. */
  ignoreEmail?: boolean;
  /** Defaults to the username in the store. */
  username?: string;
  /** Defaults to the referral in the store. */
  referral?: Referral;
};

export type SignUpOutcome = LogInOutcome & {
  /** True if the account was created but the login failed. */
  needsLogIn: boolean;
};

const removeEmptyValues = (referral: Referral) =>
  Object.fromEntries(Object.entries(referral).filter((entry): entry is [string, string] => !!entry[1]));

/** Creates an account with the data from the sign-up screens and logs the player in. */
export function useSignUp() {
  const authenticationService = useAuthenticationService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {request, isLoading: isCreatingAccount} = useRequest();
  const {logIn, isLoading: isLoggingIn} = useLogIn();

  const signUp = async ({
    ignoreEmail = false,
    username,
    referral: newReferral,
  }: SignUpInput = {}): Promise<SignUpOutcome> => {
    const registration = selectRegistration(store.getState());
    const {method, email, referredBy, campaign, channel, marketingPhoneConsent} = registration;
    const {signUpAuthentication, logInCredentials} = getSignUpCredentials(registration);
    const referral = newReferral ?? {referredBy, campaign, channel};
    const consent = {
      marketingEmail: true,
      marketingPhone: method === AuthenticationMethods.PHONE ? marketingPhoneConsent : undefined,
    };
    const account = {
      username: username || registration.username,
      authentication: signUpAuthentication,
      consent,
      emailAddress: email && !ignoreEmail ? email : undefined,
      eventInfo: {referral},
    };

    const reportSignUp = () => {
      void googleAnalyticsService.logSignUp(method);
      void marketingLinks.logCompleteRegistration({
        description: 'Sign Up',
        customData: {method, ...removeEmptyValues(referral)},
      });
    };
    const createAccount = async () => {
      await authenticationService.signUp(account);
      // Don't wait for the login. It may fail, or the player may close the app.
      reportSignUp();
    };

    // Don't use the username as the key. Players may choose a different one when they retry.
    const key = getAccountKey(logInCredentials);
    const creation = await request(() => sendOnce(key, account.username, createAccount));
    if (creation.error) return {error: creation.error, needsLogIn: false};

    const logInOutcome = await logIn({...logInCredentials, isFirstLogin: true, referral});
    if (creation.ambiguousError && logInOutcome.error) {
      // If the backend rejects both the sign-up and the login, the account doesn't exist.
      const cause = isClientError(logInOutcome.error) ? creation.ambiguousError : logInOutcome.error;
      return {...handleNetworkError(cause), needsLogIn: false};
    }

    if (!logInOutcome.error && !creation.possibleValues.includes(account.username)) {
      showPreviousRequestWarning('onboarding.signUp.openedEarlier');
    }
    // The login has shown that an earlier sign-up succeeded although its response was lost.
    if (creation.ambiguousError) reportSignUp();
    return {...logInOutcome, needsLogIn: !selectAccessToken(store.getState())};
  };

  return {signUp, isLoading: isCreatingAccount || isLoggingIn};
}

import {AuthenticationMethods} from '@/constants/accounts';
import {marketingLinks} from '@/platform/marketingLinks';
import {useAuthenticationService, useGoogleAnalyticsService} from '@/services';
import type {Referral} from '@/services/AuthenticationService';
import {selectAccessToken, selectRegistration, store} from '@/store';
import {isClientError, useRequest} from '@/utils';

import {getSignUpCredentials} from './getSignUpCredentials';
import {sendOnce, showPreviousRequestWarning} from './sendOnce';
import {useLogIn, type LogInOutcome} from './useLogIn';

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
  const {logIn} = useLogIn();
  const {request, isLoading} = useRequest();

  const signUp = async ({
    ignoreEmail = false,
    username,
    referral: newReferral,
  }: SignUpInput = {}): Promise<SignUpOutcome> => {
    let isAccountCreated = false;

    const outcome = await request(async () => {
      const registration = selectRegistration(store.getState());
      const {method, email, referredBy, campaign, channel, marketingPhoneConsent} = registration;
      const {identity, signUpAuthentication, logInCredentials} = getSignUpCredentials(registration);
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

      // Don't use the username as the key. Players may choose a different one when they retry.
      const {possibleValues: possibleUsernames, ambiguousError: signUpError} = await sendOnce(
        identity,
        account.username,
        () => authenticationService.signUp(account),
      );

      const logInOutcome = await logIn({...logInCredentials, isFirstLogin: true, referral});
      if (signUpError && logInOutcome.error) {
        // If the backend rejects both the sign-up and the login, the account doesn't exist.
        throw isClientError(logInOutcome.error) ? signUpError : logInOutcome.error;
      }
      isAccountCreated = true;
      if (!logInOutcome.error && !possibleUsernames.includes(account.username)) {
        showPreviousRequestWarning('onboarding.signUp.openedEarlier');
      }

      void googleAnalyticsService.logSignUp(method);
      void marketingLinks.logCompleteRegistration({
        description: 'Sign Up',
        customData: {method, ...removeEmptyValues(referral)},
      });
      return logInOutcome;
    });

    return {...outcome, needsLogIn: isAccountCreated && !selectAccessToken(store.getState())};
  };

  return {signUp, isLoading};
}

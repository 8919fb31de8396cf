import {AuthenticationMethods} from '@/constants/accounts';
import {marketingLinks} from '@/platform/marketingLinks';
import {useAuthenticationService, useGoogleAnalyticsService} from '@/services';
import {LOGIN_TYPES, type Referral, type SignUpAuthentication} from '@/services/AuthenticationService';
import {selectAccessToken, selectRegistration, store} from '@/store';
import {isClientError, useRequest} from '@/utils';

import {sendOnce, showPreviousRequestWarning} from './sendOnce';
import {useLogIn, type Credentials, type LogInOutcome} from './useLogIn';

type Registration = ReturnType<typeof selectRegistration>;

/** What the new account is opened with, and what its first log-in proves. */
function readCredentials({
  method,
  email,
  password,
  phoneNumber: phone,
  phoneCode: code,
  providerToken,
}: Registration): {authentication: SignUpAuthentication; credentials: Credentials} {
  switch (method) {
    case AuthenticationMethods.EMAIL_PASSWORD:
      return {
        authentication: {type: LOGIN_TYPES.PASSWORD, credentials: {password}},
        credentials: {method, email, password},
      };
    case AuthenticationMethods.PHONE:
      return {
        authentication: {type: LOGIN_TYPES.PHONE, credentials: {phone}},
        credentials: {method, phone, code},
      };
    default: {
      const identity = {providerToken: providerToken ?? ''};
      return {authentication: {type: method, credentials: identity}, credentials: {method, ...identity}};
    }
  }
}

function identityOf(credentials: Credentials) {
  switch (credentials.method) {
    case AuthenticationMethods.EMAIL_PASSWORD:
      return credentials.email;
    case AuthenticationMethods.PHONE:
      return credentials.phone;
    default:
      return credentials.providerToken;
  }
}

const withoutEmpty = (referral: Referral) =>
  Object.fromEntries(Object.entries(referral).filter((entry): entry is [string, string] => !!entry[1]));

type SignUpInput = {
  /** Opens the account without the address that was typed. */
  ignoreEmail?: boolean;
  username?: string;
  referral?: Referral;
};

export type SignUpOutcome = LogInOutcome & {
  /** The account is there, only its first log-in failed: who signs up again would find the own name taken. */
  needsLogIn: boolean;
};

/** Opens an account with what the steps before have gathered, and logs the new player in. */
export function useSignUp() {
  const authenticationService = useAuthenticationService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {logIn} = useLogIn();
  const {request, isLoading} = useRequest();

  const signUp = async ({
    ignoreEmail = false,
    username,
    referral: givenReferral,
  }: SignUpInput = {}): Promise<SignUpOutcome> => {
    let isAccountCreated = false;

    const outcome = await request(async () => {
      const registration = selectRegistration(store.getState());
      const {method, email, referredBy, campaign, channel, marketingPhoneConsent} = registration;
      const referral = givenReferral ?? {referredBy, campaign, channel};
      const {authentication, credentials} = readCredentials(registration);

      const account = {
        username: username || registration.username,
        authentication,
        consent: {
          marketingEmail: true,
          ...(method === AuthenticationMethods.PHONE && {marketingPhone: marketingPhoneConsent}),
        },
        ...(email && !ignoreEmail && {emailAddress: email}),
        eventInfo: {referral},
      };
      // By whom it is for: after a lost answer some choose another name.
      const {possibleValues, ambiguousError} = await sendOnce(identityOf(credentials), account.username, () =>
        authenticationService.signUp(account),
      );
      const session = await logIn({...credentials, isFirstLogin: true, referral});
      if (ambiguousError && session.error)
        throw isClientError(session.error) ? ambiguousError : session.error;
      isAccountCreated = true;
      if (!session.error && !possibleValues.includes(account.username)) {
        showPreviousRequestWarning('onboarding.signUp.openedEarlier');
      }

      void googleAnalyticsService.logSignUp(method);
      void marketingLinks.logCompleteRegistration({
        description: 'Sign Up',
        customData: {method, ...withoutEmpty(referral)},
      });
      return session;
    });

    return {...outcome, needsLogIn: isAccountCreated && !selectAccessToken(store.getState())};
  };

  return {signUp, isLoading};
}

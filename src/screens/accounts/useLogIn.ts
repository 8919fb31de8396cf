import {AuthenticationMethods} from '@/constants/accounts';
import {GAUserProperty} from '@/constants/analytics';
import {clearFailure, goToLobby, pauseConsentUntilAllowed} from '@/navigation';
import {liveChat} from '@/platform/liveChat';
import {getAppTrackingStatus} from '@/screens/background/useAppTracking';
import {useAuthenticationService, useGoogleAnalyticsService, useMMPService} from '@/services';
import {LOGIN_TYPES, type LoginAuthentication, type Referral} from '@/services/AuthenticationService';
import {useAppDispatch} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {resetRegistration} from '@/store/registration';
import {crashlyticsSetUserIdAndLoginStatus, isIOS, useOperation, type RequestResult} from '@/utils';

import {clearSentRequest, wasRequestSent} from './sendOnce';

export type SocialMethod = 'apple' | 'facebook' | 'google';

export type Credentials =
  | {method: 'emailPassword'; email: string; password: string}
  | {method: 'phone'; phone: string; code: string}
  | {method: SocialMethod; providerToken: string};

export type LogInInput = Credentials & {
  /** Set this for the first login after sign-up to also report the sign-up and its `referral` to ad partners. */
  isFirstLogin?: boolean;
  referral?: Referral;
};

export type LogInOutcome = RequestResult<{success: boolean}>;

function toAuthentication(credentials: Credentials): LoginAuthentication {
  switch (credentials.method) {
    case AuthenticationMethods.EMAIL_PASSWORD: {
      const {email, password} = credentials;
      return {type: LOGIN_TYPES.PASSWORD, credentials: {email, password}};
    }
    case AuthenticationMethods.PHONE: {
      const {phone, code} = credentials;
      return {type: LOGIN_TYPES.PHONE, credentials: {phone, code}};
    }
    default:
      return {type: credentials.method, credentials: {providerToken: credentials.providerToken}};
  }
}

/** Returns the email address, phone number, or provider token that identifies the account. */
export function getAccountKey(credentials: Credentials) {
  switch (credentials.method) {
    case AuthenticationMethods.EMAIL_PASSWORD:
      return credentials.email;
    case AuthenticationMethods.PHONE:
      return credentials.phone;
    default:
      return credentials.providerToken;
  }
}

let latestAttempt = 0;

/** Starts a session and opens the lobby. */
export function useLogIn() {
  const authenticationService = useAuthenticationService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const dispatch = useAppDispatch();

  const reportTrackingStatus = async () => {
    const status = await getAppTrackingStatus();
    await googleAnalyticsService.setUserProperty(GAUserProperty.APP_TRACKING_STATUS, status);
  };

  return useOperation({
    logIn: async ({isFirstLogin, referral, ...credentials}: LogInInput) => {
      const {method} = credentials;
      latestAttempt += 1;
      const attempt = latestAttempt;
      const session = await authenticationService.logIn(toAuthentication(credentials));
      // Ignore the response if another login was started in the meantime.
      if (attempt !== latestAttempt) return {success: true};

      const {accessToken, refreshToken, userId} = session;
      if (!accessToken || !userId) throw new Error('The login response lacks an access token or a user ID');
      dispatch(setTokens({accessToken, refreshToken}));
      dispatch(setUserId({userId}));
      dispatch(resetRegistration());
      // Unlike `isFirstLogin`, this is also true if the sign-up seemed to fail, and the player logs in on another
      // screen.
      const hasJustSignedUp = wasRequestSent(getAccountKey(credentials));
      // The server may turn off notifications for new accounts, although these players haven't declined them. Turn
      // them on as soon as the device allows notifications.
      if (hasJustSignedUp) pauseConsentUntilAllowed();
      clearSentRequest();
      // Close the banner of an earlier error, such as an expired session.
      clearFailure();

      void googleAnalyticsService.login({userId, method});
      void liveChat.loginUser({userId});
      crashlyticsSetUserIdAndLoginStatus(userId);
      goToLobby();
      mmpService.setUserId(userId);
      if (isIOS()) reportTrackingStatus().catch(() => {});
      if (isFirstLogin) await mmpService.logSignUp({method, ...referral});
      return {success: true};
    },
  });
}

import {AuthenticationMethods} from '@/constants/accounts';
import {GAUserProperty} from '@/constants/analytics';
import {clearFailure, goToLobby} from '@/navigation';
import {liveChat} from '@/platform/liveChat';
import {getAppTrackingStatus} from '@/screens/background/useAppTracking';
import {useAuthenticationService, useGoogleAnalyticsService, useMMPService} from '@/services';
import {LOGIN_TYPES, type LoginAuthentication, type Referral} from '@/services/AuthenticationService';
import {useAppDispatch} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {resetRegistration} from '@/store/registration';
import {crashlyticsSetUserIdAndLoginStatus, isIOS, useOperation, type RequestResult} from '@/utils';

import {clearSentRequest} from './sendOnce';

export type SocialMethod = 'apple' | 'facebook' | 'google';

/** How somebody proves who they are. */
export type Credentials =
  | {method: 'emailPassword'; email: string; password: string}
  | {method: 'phone'; phone: string; code: string}
  | {method: SocialMethod; providerToken: string};

export type LogInInput = Credentials & {
  /** Right after the sign-up, which is then reported with what brought the player here. */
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

let attempts = 0;

/** Starts a session and brings the player into the lobby. */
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
      attempts += 1;
      const attempt = attempts;
      const session = await authenticationService.logIn(toAuthentication(credentials));
      // Who gave up waiting and logged in as somebody else stays that one.
      if (attempt !== attempts) return {success: true};
      const {accessToken, refreshToken, userId} = session;
      if (!accessToken || !userId) throw new Error('The backend has opened no session');
      dispatch(setTokens({accessToken, refreshToken}));
      dispatch(setUserId({userId}));
      dispatch(resetRegistration());
      clearSentRequest();
      // Such as that a session has ended.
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

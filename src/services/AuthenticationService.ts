/*
 * Turns account actions such as logging in, signing up and resetting a password into requests to
 * the backend. Each method builds its URL from the shared endpoint table and hands the request to
 * `networkingService`, whose result it returns unchanged. The class keeps no state, so storing a
 * session is up to the caller.
 */
import type {VerificationIntents} from '@/constants/accounts';

import {networkingService} from './networking';
import {path} from './path';
import type {UserConsent} from './records';

/**
 * `as const` gives the values literal types, so they can be used as the `type` of an
 * authentication. `EMAIL` and `REFRESH` have no counterpart in `LoginAuthentication`.
 */
export const LOGIN_TYPES = {
  EMAIL: 'email',
  PASSWORD: 'password',
  PHONE: 'phone',
  REFRESH: 'refresh',
  FACEBOOK: 'facebook',
  GOOGLE: 'google',
  APPLE: 'apple',
} as const;

type SocialLogin = {type: 'facebook' | 'google' | 'apple'; credentials: {providerToken: string}};

/**
 * `type` decides which credentials are required. A phone login needs the verification code,
 * whereas signing up with a phone takes only the number.
 */
export type LoginAuthentication =
  | SocialLogin
  | {type: 'password'; credentials: {email: string; password: string}}
  | {type: 'phone'; credentials: {phone: string; code: string}};

/** Doesn't contain the email address, which is a separate field of `SignUpRequest`. */
export type SignUpAuthentication =
  | SocialLogin
  | {type: 'password'; credentials: {password: string}}
  | {type: 'phone'; credentials: {phone: string}};

/**
 * All three keys are required; an unknown value is null rather than left out.
 */
export type Referral = {referredBy: string | null; campaign: string | null; channel: string | null};

export type SignUpRequest = {
  username: string;
  authentication: SignUpAuthentication;
  consent: UserConsent;
  /**
   * Separate from `authentication`, so it can accompany any sign-up type, including phone and
   * social ones.
   */
  emailAddress?: string;
  eventInfo?: {referral: Referral};
};

export type Session = {accessToken: string; refreshToken: string; userId: string};

export class AuthenticationService {
  /**
   * Endpoints differ in API version: users and password reset requests use v2, while completing a
   * reset uses v1.
   */
  static endpoints = {
    sessions: '/api/v1/sessions',
    users: '/api/v2/users',
    email: (email: string) => path`/api/v1/users/emails/${email}`,
    username: (username: string) => path`/api/v1/usernames/${username}`,
    randomUsername: '/api/v1/usernames/randomUsername',
    passwordResets: '/api/v2/users/passwordReset',
    passwordReset: (code: string) => path`/api/v1/users/passwordReset/${code}`,
    phoneCodes: (phoneNumber: string) => path`/api/v1/phones/${phoneNumber}/verification`,
    // Both values are encoded separately: `+1` and `1/2` give
    // `/api/v1/phones/%2B1/verification/1%2F2`.
    phoneCode: (phoneNumber: string, code: string) =>
      path`/api/v1/phones/${phoneNumber}/verification/${code}`,
  };

  /**
   * Always sends an empty `eventInfo`, unlike `signUp`, which passes on the caller's.
   */
  logIn(authentication: LoginAuthentication) {
    return networkingService.post<Session>({
      url: AuthenticationService.endpoints.sessions,
      data: {authentication, eventInfo: {}},
    });
  }

  /**
   * Always reports the terms as accepted, so callers must obtain the player's agreement before
   * calling this.
   */
  signUp({username, authentication, consent, emailAddress, eventInfo}: SignUpRequest) {
    return networkingService.post({
      url: AuthenticationService.endpoints.users,
      data: {username, authentication, acceptedTerms: true, consent, emailAddress, eventInfo},
    });
  }

  checkEmail({email}: {email: string}) {
    return networkingService.get<{exists: boolean}>({url: AuthenticationService.endpoints.email(email)});
  }

  /**
   * `exists` and `valid` are separate answers, so a name that isn't taken can still be
   * unacceptable.
   */
  checkUsername({username}: {username: string}) {
    return networkingService.get<{exists: boolean; valid: boolean}>({
      url: AuthenticationService.endpoints.username(username),
    });
  }

  generateUsername() {
    return networkingService.post<{username: string}>({url: AuthenticationService.endpoints.randomUsername});
  }

  /** Emails a reset code to the player and returns its length. */
  requestPasswordReset({emailAddress}: {emailAddress: string}) {
    return networkingService.post<{length: number}>({
      url: AuthenticationService.endpoints.passwordResets,
      data: {emailAddress},
    });
  }

  /**
   * The code travels in the path and identifies the reset, so no email address is needed. The
   * backend expects the password as `newPassword`.
   */
  resetPassword({code, password}: {code: string; password: string}) {
    return networkingService.patch({
      url: AuthenticationService.endpoints.passwordReset(code),
      data: {newPassword: password},
    });
  }

  /** Sends a verification code to the phone. Returns the code's length and whether the number belongs to an account. */
  requestPhoneCode({phoneNumber, intent}: {phoneNumber: string; intent: VerificationIntents}) {
    return networkingService.post<{hasAccount: boolean; length: number}>({
      url: AuthenticationService.endpoints.phoneCodes(phoneNumber),
      data: {intent},
    });
  }

  /**
   * Takes the same phone number as `requestPhoneCode`, because the number is part of the path. No
   * body is sent.
   */
  verifyPhoneCode({phoneNumber, code}: {phoneNumber: string; code: string}) {
    return networkingService.patch({url: AuthenticationService.endpoints.phoneCode(phoneNumber, code)});
  }
}

/**
 * Shared instance; importing it is enough, as the constructor takes no arguments.
 */
export const authenticationService = new AuthenticationService();

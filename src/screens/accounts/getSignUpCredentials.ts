/*
 * Turns the collected registration data into two sets of credentials for the same sign-up method:
 * one that creates the account and one that logs in to it.
 */
import {AuthenticationMethods} from '@/constants/accounts';
import {LOGIN_TYPES, type SignUpAuthentication} from '@/services/AuthenticationService';
import type {selectRegistration} from '@/store';

import type {Credentials} from './useLogIn';

type SignUpCredentials = {
  signUpAuthentication: SignUpAuthentication;
  /** Used to log in right after the account is created. */
  logInCredentials: Credentials;
};

export function getSignUpCredentials(registration: ReturnType<typeof selectRegistration>): SignUpCredentials {
  const {method, email, password, phoneNumber, phoneCode} = registration;
  switch (method) {
    // The email address is only part of the login credentials; the sign-up part holds just the
    // password.
    case AuthenticationMethods.EMAIL_PASSWORD:
      return {
        signUpAuthentication: {type: LOGIN_TYPES.PASSWORD, credentials: {password}},
        logInCredentials: {method, email, password},
      };
    case AuthenticationMethods.PHONE:
      return {
        signUpAuthentication: {type: LOGIN_TYPES.PHONE, credentials: {phone: phoneNumber}},
        logInCredentials: {method, phone: phoneNumber, code: phoneCode},
      };
    // Handles every other method. Its value doubles as the login type, and a missing provider
    // token becomes an empty string in both sets.
    default: {
      const providerToken = registration.providerToken ?? '';
      return {
        signUpAuthentication: {type: method, credentials: {providerToken}},
        logInCredentials: {method, providerToken},
      };
    }
  }
}

/*
 * String tables for sign-in, verification, account status and support, most of them paired with a
 * type of the same name that is derived from the table's values.
 */
import type {ValueOf} from './enums';

export const AuthenticationModes = {
  SignUp: 'onboardingSignUp',
  LogIn: 'onboardingLogIn',
} as const;
/**
 * Type and object share one name, so a single import gives both `AuthenticationModes.LogIn` and
 * the type that accepts it.
 */
export type AuthenticationModes = ValueOf<typeof AuthenticationModes>;

export const AuthenticationMethods = {
  EMAIL_PASSWORD: 'emailPassword',
  PHONE: 'phone',
  FACEBOOK: 'facebook',
  GOOGLE: 'google',
  APPLE: 'apple',
} as const;
export type AuthenticationMethods = ValueOf<typeof AuthenticationMethods>;

export const VerificationIntents = {
  AUTHENTICATION: 'authentication',
  ADD_NUMBER_TO_ACCOUNT: 'addNumberToAccount',
  RESET_PASSWORD: 'resetPassword',
} as const;
export type VerificationIntents = ValueOf<typeof VerificationIntents>;

export const UserStatuses = {
  BANNED: 'banned',
  UNBANNED: 'unbanned',
  CLOSED: 'closed',
  REOPENED: 'reopened',
  DELETED: 'deleted',
  SELF_EXCLUDED: 'selfExcluded',
} as const;

export const SupportMethods = {
  EMAIL: 'email',
  INTERCOM: 'intercom',
} as const;
export type SupportMethods = ValueOf<typeof SupportMethods>;

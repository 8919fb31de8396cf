/*
 * Pins down the HTTP method, path and body that each authentication call produces. Every entry
 * pairs a call with the request it should cause.
 */
import {authenticationService} from './AuthenticationService';
import {testRequests} from '@/testing/requests';

/**
 * `as const` keeps `type` a literal, which the `LoginAuthentication` union needs to pick the
 * matching credentials.
 */
const authentication = {type: 'password', credentials: {email: 'a@b.c', password: 'secret'}} as const;
/**
 * Shared by the input and the expected body of both sign-up cases. It leaves out `acceptedTerms`,
 * which the service adds itself.
 */
const account = {
  username: 'ann',
  authentication: {type: 'phone', credentials: {phone: '5550001111'}},
  consent: {marketingEmail: true, marketingPhone: false},
} as const;
/**
 * The null `referredBy` is expected in the body as null, not dropped.
 */
const eventInfo = {referral: {referredBy: null, campaign: 'promo1', channel: 'friends'}};

// Emails, usernames, phone numbers and codes contain characters such as `/`, `+` and `@`, so the
// expected paths prove that they are percent-encoded. In the body, the same kinds of values stay
// unencoded.
testRequests({
  logIn: [
    () => authenticationService.logIn(authentication),
    'POST /api/v1/sessions',
    {body: {authentication, eventInfo: {}}},
  ],
  signUp: [
    () => authenticationService.signUp({...account, emailAddress: 'a@b.c', eventInfo}),
    'POST /api/v2/users',
    {body: {...account, acceptedTerms: true, emailAddress: 'a@b.c', eventInfo}},
  ],
  'signUp without an email address': [
    () => authenticationService.signUp(account),
    'POST /api/v2/users',
    {body: {...account, acceptedTerms: true}},
  ],
  checkEmail: [
    () => authenticationService.checkEmail({email: 'a+b/c@d.e'}),
    'GET /api/v1/users/emails/a%2Bb%2Fc%40d.e',
  ],
  checkUsername: [
    () => authenticationService.checkUsername({username: 'a/b'}),
    'GET /api/v1/usernames/a%2Fb',
  ],
  generateUsername: [() => authenticationService.generateUsername(), 'POST /api/v1/usernames/randomUsername'],
  requestPasswordReset: [
    () => authenticationService.requestPasswordReset({emailAddress: 'a@b.c'}),
    'POST /api/v2/users/passwordReset',
    {body: {emailAddress: 'a@b.c'}},
  ],
  resetPassword: [
    () => authenticationService.resetPassword({code: '1/2', password: 'secret'}),
    'PATCH /api/v1/users/passwordReset/1%2F2',
    {body: {newPassword: 'secret'}},
  ],
  requestPhoneCode: [
    () => authenticationService.requestPhoneCode({phoneNumber: '+1', intent: 'authentication'}),
    'POST /api/v1/phones/%2B1/verification',
    {body: {intent: 'authentication'}},
  ],
  verifyPhoneCode: [
    () => authenticationService.verifyPhoneCode({phoneNumber: '+1', code: '1/2'}),
    'PATCH /api/v1/phones/%2B1/verification/1%2F2',
  ],
});

/*
 * Runs the social log-in hook against a simulated backend and scripted provider SDKs, then checks
 * the returned outcome, the registration store and the requests sent. The setup before each test
 * lets every provider succeed, and a test then overrides the one step it is about. Facebook and
 * Google share the remembered account below, so the token they hand over shows whether the hook
 * logged the old account out first.
 */
import {prepareBackend} from '@/testing/backend';
import {store} from '@/store';
import {setEmail, setPassword} from '@/store/registration';
import {sleep} from '@/utils';

import type {SocialMethod} from './useLogIn';
import {useSocialLogIn} from './useSocialLogIn';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const navigateToSignUp = jest.fn();

const press = (method: SocialMethod) =>
  backend.runHook(useSocialLogIn, ({socialButtonPressed}) => socialButtonPressed({method, navigateToSignUp}));

const registration = () => store.getState().registration;
const fail = () => Promise.reject(new Error('busy'));

/** Providers remember who was here last, and ask nobody until that account is logged out. */
let account: string | undefined;
/**
 * Returns the remembered account if there is one, else remembers 'jo'. Starting from 'last
 * player', only a log-out before the sign-in makes the token 'jo'.
 */
const takeAccount = () => (account ??= 'jo');
const forgetAccount = () => void (account = undefined);

beforeEach(() => {
  navigateToSignUp.mockClear();
  vendors.setResult('appleSignIn.logIn', {user: 'a1', identityToken: 'jo'});
  vendors.setResult('facebookSignIn.logIn', {isCancelled: false});
  vendors.setResult('facebookSignIn.getAccessToken', takeAccount);
  vendors.setResult('facebookSignIn.logOut', forgetAccount);
  vendors.setResult('googleSignIn.signIn', () => ({idToken: takeAccount()}));
  vendors.setResult('googleSignIn.signOut', forgetAccount);
  account = 'last player';
  // Typed values must be present beforehand, or the tests couldn't tell clearing the form from
  // leaving it alone.
  store.dispatch(setEmail({email: 'half@typed.test'}));
  store.dispatch(setPassword({password: 'secret1'}));
});

test.each(['apple', 'facebook', 'google'] as const)(
  'somebody new to us by %s goes on to sign up with that identity alone',
  async method => {
    expect(await press(method)).toEqual({success: true, error: null});
    expect(navigateToSignUp).toHaveBeenCalledTimes(1);
    expect(registration()).toMatchObject({method, providerToken: 'jo', email: '', password: ''});
  },
);

test('who has an account is logged in', async () => {
  const body = {accessToken: 'access', refreshToken: 'refresh', userId: 'u1'};
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 200, body});
  expect(await press('google')).toEqual({success: true, error: null});
  expect(navigateToSignUp).not.toHaveBeenCalled();
  expect(backend.getRootHistory()).toEqual([['tabs']]);
});

// Each row breaks one step by a rejection, a state other than 'authorized' or a cancellation. The
// hook treats them alike and returns before its first dispatch.
test.each([
  ['google', 'googleSignIn.signIn', fail],
  ['google', 'googleSignIn.checkPlayServices', fail],
  ['apple', 'appleSignIn.logIn', fail],
  ['apple', 'appleSignIn.getCredentialState', 'revoked'],
  ['facebook', 'facebookSignIn.logIn', {isCancelled: true}],
] as const)('%s without an answer of %s changes nothing', async (method, step, answer) => {
  vendors.setResult(step, answer);
  const before = registration();
  expect(await press(method)).toEqual({error: null});
  expect(registration()).toEqual(before);
  expect(backend.control.requests).toEqual([]);
});

// Unlike a cancellation, a null token comes inside an answer. The hook therefore throws, records
// the failure once and stops before storing or sending anything.
test.each([
  ['google', 'googleSignIn.signIn', {idToken: null}],
  ['apple', 'appleSignIn.logIn', {user: 'a1', identityToken: null}],
  ['facebook', 'facebookSignIn.getAccessToken', null],
] as const)('%s that signs in without a token has failed', async (method, step, answer) => {
  vendors.setResult(step, answer);
  expect(await press(method)).toMatchObject({error: {errorCode: 'localErrors.socialLoginIssue'}});
  expect(vendors.getCalls('crashReports.recordError')).toHaveLength(1);
  expect(backend.control.requests).toEqual([]);
});

test('who meanwhile went on by e-mail keeps what they typed', async () => {
  let answer = (_account: {idToken: string}) => {};
  vendors.setResult('googleSignIn.signIn', () => new Promise(resolve => (answer = resolve)));
  const before = registration();
  await backend.runHook(useSocialLogIn, ({socialButtonPressed}) => {
    // Not awaited, because the provider answers only after `runHook` has returned. Awaiting here
    // would never finish.
    void socialButtonPressed({method: 'google', navigateToSignUp});
  });
  answer({idToken: 'jo'});
  // Gives the late answer a chance to be processed. Without this pause, the checks below could
  // pass before the hook had time to do anything wrong.
  await sleep(0);
  expect(registration()).toEqual(before);
  expect(backend.control.requests).toEqual([]);
});

test('a broken provider and a refused log-in are reported, each as what it is', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {
    status: 400,
    body: {code: 'usr.82', message: 'no'},
  });
  expect(await press('facebook')).toMatchObject({error: {errorCode: 'usr.82'}});
  // The Facebook sign-in doesn't catch rejections itself, so this one reaches the hook's own catch
  // and gets the local error code, while the backend's 'usr.82' above was passed through.
  vendors.setResult('facebookSignIn.logIn', fail);
  expect(await press('facebook')).toMatchObject({error: {errorCode: 'localErrors.socialLoginIssue'}});
  expect(navigateToSignUp).not.toHaveBeenCalled();
});

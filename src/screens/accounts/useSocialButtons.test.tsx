import {prepareBackend} from '@/testing/backend';
import {store} from '@/store';
import {setEmail, setPassword} from '@/store/registration';
import {sleep} from '@/utils';

import type {SocialMethod} from './useLogIn';
import {useSocialButtons} from './useSocialButtons';

const backend = prepareBackend();
const vendors = globalThis.__sandbox!;
const navigateToSignUp = jest.fn();

const pressSocialButton = (method: SocialMethod) =>
  backend.runHook(useSocialButtons, ({socialButtonPressed}) =>
    socialButtonPressed({method, navigateToSignUp}),
  );

const getRegistration = () => store.getState().registration;
const fail = () => Promise.reject(new Error('busy'));

/** Facebook and Google reuse the last account until it's signed out. Then the player chooses the account `jo`. */
let providerAccount: string | undefined;
const chooseAccount = () => (providerAccount ??= 'jo');
const signOutOfProvider = () => {
  providerAccount = undefined;
};

beforeEach(() => {
  navigateToSignUp.mockClear();
  vendors.setResult('appleSignIn.logIn', {user: 'a1', identityToken: 'jo'});
  vendors.setResult('facebookSignIn.logIn', {isCancelled: false});
  vendors.setResult('facebookSignIn.getAccessToken', chooseAccount);
  vendors.setResult('facebookSignIn.logOut', signOutOfProvider);
  vendors.setResult('googleSignIn.signIn', () => ({idToken: chooseAccount()}));
  vendors.setResult('googleSignIn.signOut', signOutOfProvider);
  providerAccount = 'last player';
  store.dispatch(setEmail({email: 'half@typed.test'}));
  store.dispatch(setPassword({password: 'secret1'}));
});

test.each(['apple', 'facebook', 'google'] as const)(
  'a new player who signs in with %s continues to the sign-up without the typed email address and password',
  async method => {
    expect(await pressSocialButton(method)).toEqual({success: true, error: null});
    expect(navigateToSignUp).toHaveBeenCalledTimes(1);
    expect(getRegistration()).toMatchObject({method, providerToken: 'jo', email: '', password: ''});
  },
);

test('a social login opens the lobby if the player has an account', async () => {
  const body = {accessToken: 'access', refreshToken: 'refresh', userId: 'u1'};
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 200, body});
  expect(await pressSocialButton('google')).toEqual({success: true, error: null});
  expect(navigateToSignUp).not.toHaveBeenCalled();
  expect(backend.getRootHistory()).toEqual([['tabs']]);
});

test.each([
  ['google', 'googleSignIn.signIn', fail],
  ['google', 'googleSignIn.checkPlayServices', fail],
  ['apple', 'appleSignIn.logIn', fail],
  ['apple', 'appleSignIn.getCredentialState', 'revoked'],
  ['facebook', 'facebookSignIn.logIn', {isCancelled: true}],
] as const)(
  'a %s login sends no request and returns no error if %s fails or is canceled',
  async (method, sdkMethod, result) => {
    vendors.setResult(sdkMethod, result);
    const previousRegistration = getRegistration();
    expect(await pressSocialButton(method)).toEqual({error: null});
    expect(getRegistration()).toEqual(previousRegistration);
    expect(backend.control.requests).toEqual([]);
  },
);

test.each([
  ['google', 'googleSignIn.signIn', {idToken: null}],
  ['apple', 'appleSignIn.logIn', {user: 'a1', identityToken: null}],
  ['facebook', 'facebookSignIn.getAccessToken', null],
] as const)('a %s login fails if %s returns no token', async (method, sdkMethod, result) => {
  vendors.setResult(sdkMethod, result);
  expect(await pressSocialButton(method)).toMatchObject({error: {errorCode: 'localErrors.socialLoginIssue'}});
  expect(vendors.getCalls('crashReports.recordError')).toHaveLength(1);
  expect(backend.control.requests).toEqual([]);
});

test('a social login that finishes after its screen was closed changes no sign-up data', async () => {
  let finishSignIn = (_account: {idToken: string}) => {};
  vendors.setResult('googleSignIn.signIn', () => new Promise(resolve => (finishSignIn = resolve)));
  const previousRegistration = getRegistration();
  await backend.runHook(useSocialButtons, ({socialButtonPressed}) => {
    void socialButtonPressed({method: 'google', navigateToSignUp});
  });
  finishSignIn({idToken: 'jo'});
  await sleep(0);
  expect(getRegistration()).toEqual(previousRegistration);
  expect(backend.control.requests).toEqual([]);
});

test('a social login returns the error of the backend, or a general error if the provider fails', async () => {
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {
    status: 400,
    body: {code: 'usr.82', message: 'no'},
  });
  expect(await pressSocialButton('facebook')).toMatchObject({error: {errorCode: 'usr.82'}});
  vendors.setResult('facebookSignIn.logIn', fail);
  expect(await pressSocialButton('facebook')).toMatchObject({
    error: {errorCode: 'localErrors.socialLoginIssue'},
  });
  expect(navigateToSignUp).not.toHaveBeenCalled();
});

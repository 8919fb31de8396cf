import {navigation} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {configService} from '@/services/ConfigService';
import {selectRegistrationMethod, getSignedInUserId, store} from '@/store';
import {setTokens} from '@/store/authentication';

import {useRequestPasswordReset} from './useRequestPasswordReset';
import {useResetPassword} from './useResetPassword';
import {useResetPasswordNavigation} from './useResetPasswordNavigation';

const backend = prepareBackend();
const emailAddress = 'ann@example.test';

const requestCode = (address: string) =>
  backend.runHook(useRequestPasswordReset, operation =>
    operation.requestPasswordReset({emailAddress: address}),
  );
const resetPassword = (address: string, code = '123456', password = 'changed1') =>
  backend.runHook(useResetPassword, operation =>
    operation.resetPassword({emailAddress: address, code, password}),
  );

test('resetting the password logs the player in', async () => {
  expect(await requestCode(emailAddress)).toEqual({length: 6, error: null});
  expect(await resetPassword(emailAddress)).toEqual({success: true, error: null});
  expect(backend.getRootHistory()).toEqual([['tabs']]);
});

test.each([
  ['a length as a string', {length: '6'}, 6],
  ['only a plain string', 'OK', undefined],
  ['null', null, undefined],
])('requesting a reset code succeeds if the response contains %s', async (_, body, length) => {
  backend.control.mockNextResponse('POST', '/api/v2/users/passwordReset', {status: 200, body});
  expect(await requestCode(emailAddress)).toEqual({length, error: null});
});

test('retrying a password reset succeeds if only the login failed', async () => {
  await requestCode(emailAddress);
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500, body: {code: 'core.500'}});
  const [firstOutcome, secondOutcome] = await backend.runHook(useResetPassword, async ({resetPassword}) => {
    const input = {emailAddress, code: '123456', password: 'changed1'};
    return [await resetPassword(input), await resetPassword(input)];
  });
  expect(firstOutcome).toMatchObject({error: {errorCode: 'core.500'}});
  expect(secondOutcome).toEqual({success: true, error: null});
});

test.each([
  ['response', {dropAfter: true}],
  ['request', {drop: true}],
])('retrying a password reset succeeds if the first %s was lost', async (_, fault) => {
  await requestCode(emailAddress);
  backend.control.mockNextResponse('PATCH', '/api/v1/users/passwordReset/:code', fault);
  const [firstOutcome, secondOutcome] = await backend.runHook(useResetPassword, async ({resetPassword}) => {
    const input = {emailAddress, code: '123456', password: 'changed1'};
    return [await resetPassword(input), await resetPassword(input)];
  });
  expect(firstOutcome).toMatchObject({error: {errorCode: 2}});
  expect(secondOutcome).toEqual({success: true, error: null});
});

test.each([
  ['a lost response', 'PATCH', '/api/v1/users/passwordReset/:code', {dropAfter: true}],
  ['a failed login', 'POST', '/api/v1/sessions', {status: 500}],
])(
  'after %s, a password reset with another password logs in with the first one and shows a warning',
  async (_, method, path, fault) => {
    const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
    await requestCode(emailAddress);
    backend.control.mockNextResponse(method, path, fault);
    await resetPassword(emailAddress);
    const retryInput = {emailAddress, code: '123456', password: 'another1'};
    const outcome = await backend.runHook(useResetPassword, operation => operation.resetPassword(retryInput));
    expect(outcome).toMatchObject({success: true});
    expect(showOverlay.mock.lastCall?.[0].inputs).toMatchObject({
      i18nKey: 'onboarding.resetPassword.earlierHolds',
    });
    showOverlay.mockRestore();
  },
);

test('a new reset code works even if it equals a code that was already used', async () => {
  await requestCode(emailAddress);
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500});
  await resetPassword(emailAddress);
  await requestCode('cleo@example.test');
  expect(await resetPassword('cleo@example.test')).toEqual({success: true, error: null});
  expect(getSignedInUserId()).toBe(backend.world.accounts.findByUsername('Cleo')!.id);
});

test('a wrong reset code is rejected without a login attempt, even after a lost request', async () => {
  const wrongCode = {error: {errorCode: 'usr.1'}};
  expect(await resetPassword(emailAddress, '000000')).toMatchObject(wrongCode);
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toEqual([]);

  backend.control.mockNextResponse('PATCH', '/api/v1/users/passwordReset/:code', {drop: true});
  await resetPassword(emailAddress, '000000');
  expect(await resetPassword(emailAddress, '000000')).toMatchObject(wrongCode);
});

test('resetting the password without an email address opens the login screen', async () => {
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  await requestCode(emailAddress);
  expect(await resetPassword('')).toEqual({success: true, error: null});
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toEqual([]);
  expect(backend.getRootHistory()).toEqual([['@onboarding/home', '@onboarding/login']]);
  expect(selectRegistrationMethod(store.getState())).toBe('emailPassword');
  expect(showOverlay.mock.lastCall?.[0].inputs).toMatchObject({i18nKey: 'onboarding.resetPassword.changed'});
  showOverlay.mockRestore();
});

test.each([
  ['a wrong code', 'unconfirmed', {drop: true}, '000000', 'changed1'],
  ['a used code', 'unconfirmed', {dropAfter: true}, '123456', 'changed1'],
  ['a used code, another password,', 'unconfirmed', {dropAfter: true}, '123456', 'another1'],
  ['a valid code', 'changed', {drop: true}, '123456', 'another1'],
])(
  'after a lost response, a password reset with %s and no email address shows the message "%s"',
  async (_, expectedMessage, fault, code, retryPassword) => {
    const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
    await requestCode(emailAddress);
    backend.control.mockNextResponse('PATCH', '/api/v1/users/passwordReset/:code', fault);
    await resetPassword('', code);
    await resetPassword('', code, retryPassword);
    expect(showOverlay.mock.lastCall?.[0].inputs).toMatchObject({
      i18nKey: `onboarding.resetPassword.${expectedMessage}`,
    });
    expect(backend.getRootHistory()).toEqual([['@onboarding/home', '@onboarding/login']]);
    showOverlay.mockRestore();
  },
);

test('requesting a reset code warns Gmail users about late emails only if the remote config enables it', async () => {
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  await requestCode('jo@GMail.com');
  expect(showOverlay).not.toHaveBeenCalled();

  jest.spyOn(configService, 'getValue').mockReturnValue(true);
  backend.control.mockNextResponse('POST', '/api/v2/users/passwordReset', {
    status: 500,
    body: {code: 'core.500'},
  });
  await requestCode('jo@GMail.com');
  await requestCode(emailAddress);
  expect(showOverlay).not.toHaveBeenCalled();
  await requestCode('jo@GMail.com');
  expect(showOverlay).toHaveBeenCalledTimes(1);
});

describe('the link in a password reset email', () => {
  const openLink = (params: object) =>
    backend.runHook(useResetPasswordNavigation, ({resetPasswordCallback}) => resetPasswordCallback({params}));

  test('opens the reset screen above the login screen', async () => {
    expect(await openLink({emailAddress, code: 'c1'})).toBe(true);
    expect(backend.getRootHistory()).toEqual([
      ['@onboarding/home', '@onboarding/login', '@onboarding/resetPassword'],
    ]);
  });

  test('is ignored if it lacks the email address or the code, or if a player is signed in', async () => {
    expect(await openLink({emailAddress})).toBe(false);
    expect(await openLink({code: 'c1'})).toBe(false);
    store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
    expect(await openLink({emailAddress, code: 'c1'})).toBe(false);
    expect(backend.getRootHistory()).toEqual([]);
  });
});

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

const request = (address: string) =>
  backend.runHook(useRequestPasswordReset, operation =>
    operation.requestPasswordReset({emailAddress: address}),
  );
const reset = (address: string, code = '123456') =>
  backend.runHook(useResetPassword, operation =>
    operation.resetPassword({emailAddress: address, code, password: 'changed1'}),
  );

test('the new password logs the player in', async () => {
  expect(await request(emailAddress)).toEqual({length: 6, error: null});
  expect(await reset(emailAddress)).toEqual({success: true, error: null});
  expect(backend.getRootHistory()).toEqual([['tabs']]);
});

test.each([
  ['a number as text', {length: '6'}, 6],
  ['a text alone', 'OK', undefined],
  ['nothing', null, undefined],
])('%s in place of the length of the code is no failure', async (_, body, length) => {
  backend.control.mockNextResponse('POST', '/api/v2/users/passwordReset', {status: 200, body});
  expect(await request(emailAddress)).toEqual({length, error: null});
});

test('after a failed log-in the new password only has to log in', async () => {
  await request(emailAddress);
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500, body: {code: 'core.500'}});
  const [first, second] = await backend.runHook(useResetPassword, async ({resetPassword}) => {
    const input = {emailAddress, code: '123456', password: 'changed1'};
    return [await resetPassword(input), await resetPassword(input)];
  });
  expect(first).toMatchObject({error: {errorCode: 'core.500'}});
  expect(second).toEqual({success: true, error: null});
});

test.each([
  ['a lost answer to the new password hides nothing from the second press', {dropAfter: true}],
  ['a new password that never arrived is set by the second press', {drop: true}],
])('%s', async (_, fault) => {
  await request(emailAddress);
  backend.control.mockNextResponse('PATCH', '/api/v1/users/passwordReset/:code', fault);
  const [first, second] = await backend.runHook(useResetPassword, async ({resetPassword}) => {
    const input = {emailAddress, code: '123456', password: 'changed1'};
    return [await resetPassword(input), await resetPassword(input)];
  });
  expect(first).toMatchObject({error: {errorCode: 2}});
  expect(second).toEqual({success: true, error: null});
});

test.each([
  ['its answer got lost', 'PATCH', '/api/v1/users/passwordReset/:code', {dropAfter: true}],
  ['the log-in after it failed', 'POST', '/api/v1/sessions', {status: 500}],
])(
  'who chooses another password since %s gets in, and is told which one holds',
  async (_, method, path, fault) => {
    const tell = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
    await request(emailAddress);
    backend.control.mockNextResponse(method, path, fault);
    await reset(emailAddress);
    const again = {emailAddress, code: '123456', password: 'another1'};
    expect(await backend.runHook(useResetPassword, ({resetPassword}) => resetPassword(again))).toMatchObject({
      success: true,
    });
    expect(tell.mock.lastCall?.[0].inputs).toMatchObject({i18nKey: 'onboarding.resetPassword.earlierHolds'});
    tell.mockRestore();
  },
);

test('a new code sets a new password, whatever became of the one before', async () => {
  await request(emailAddress);
  backend.control.mockNextResponse('POST', '/api/v1/sessions', {status: 500});
  await reset(emailAddress);
  await request('cleo@example.test');
  expect(await reset('cleo@example.test')).toEqual({success: true, error: null});
  expect(getSignedInUserId()).toBe(backend.world.accounts.findByUsername('Cleo')!.id);
});

test('a wrong code tries no log-in, and is called wrong after a lost request, too', async () => {
  const wrongCode = {error: {errorCode: 'usr.1'}};
  expect(await reset(emailAddress, '000000')).toMatchObject(wrongCode);
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toEqual([]);

  backend.control.mockNextResponse('PATCH', '/api/v1/users/passwordReset/:code', {drop: true});
  await reset(emailAddress, '000000');
  expect(await reset(emailAddress, '000000')).toMatchObject(wrongCode);
});

test('who came with a code alone logs in with the new password by hand', async () => {
  const tell = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  await request(emailAddress);
  expect(await reset('')).toEqual({success: true, error: null});
  expect(backend.getRequestBodies('POST', '/api/v1/sessions')).toEqual([]);
  expect(backend.getRootHistory()).toEqual([['@onboarding/home', '@onboarding/login']]);
  expect(selectRegistrationMethod(store.getState())).toBe('emailPassword');
  expect(tell.mock.lastCall?.[0].inputs).toMatchObject({i18nKey: 'onboarding.resetPassword.changed'});
  tell.mockRestore();
});

test('only where it is configured, Gmail users are told that their code comes late', async () => {
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  await request('jo@GMail.com');
  expect(showOverlay).not.toHaveBeenCalled();

  jest.spyOn(configService, 'getValue').mockReturnValue(true);
  backend.control.mockNextResponse('POST', '/api/v2/users/passwordReset', {
    status: 500,
    body: {code: 'core.500'},
  });
  await request('jo@GMail.com');
  await request(emailAddress);
  expect(showOverlay).not.toHaveBeenCalled();
  await request('jo@GMail.com');
  expect(showOverlay).toHaveBeenCalledTimes(1);
});

describe('a link from a reset e-mail', () => {
  const open = (params: object) =>
    backend.runHook(useResetPasswordNavigation, ({resetPasswordCallback}) => resetPasswordCallback({params}));

  test('leads a visitor to the new password, with the log-in behind it', async () => {
    expect(await open({emailAddress, code: 'c1'})).toBe(true);
    expect(backend.getRootHistory()).toEqual([
      ['@onboarding/home', '@onboarding/login', '@onboarding/resetPassword'],
    ]);
  });

  test('is left to others when it lacks something or a player is signed in', async () => {
    expect(await open({emailAddress})).toBe(false);
    expect(await open({code: 'c1'})).toBe(false);
    store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
    expect(await open({emailAddress, code: 'c1'})).toBe(false);
    expect(backend.getRootHistory()).toEqual([]);
  });
});

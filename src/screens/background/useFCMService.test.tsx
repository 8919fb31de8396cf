import {renderHook, waitFor} from '@testing-library/react-native';

import {PushNavigationRef} from '@/navigation';
import {firebaseEventEmitter} from '@/realtime';
import {userService} from '@/services/UserService';
import {resetAllStateAction, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {wrapper} from '@/testing/providers';

import {useFCMService} from './useFCMService';

const sandbox = globalThis.__sandbox!;
const settled = () => new Promise(setImmediate);

const sent = jest.spyOn(userService, 'updateFCMToken');
const followed = jest.spyOn(PushNavigationRef, 'handleDeepLink').mockReturnValue(undefined);
const failures = () => sandbox.getCalls('crashReports.recordError').length;

function signIn(userId: string) {
  store.dispatch(setTokens({accessToken: `access of ${userId}`, refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId}));
}

const open = async () => {
  const {unmount} = renderHook(useFCMService, {wrapper});
  await settled();
  return unmount;
};

beforeEach(() => {
  jest.clearAllMocks();
  sandbox.reset();
  sent.mockResolvedValue(undefined);
  sandbox.setResult('push.getToken', 'device');
});

test('a device is registered once for each player, again after a failure, and with each new token', async () => {
  store.dispatch(resetAllStateAction());
  (await open())();
  expect(sandbox.calls).toEqual([]);

  signIn('u1');
  sandbox.setResult('push.getToken', null);
  (await open())();
  expect(sent).not.toHaveBeenCalled();

  sandbox.setResult('push.getToken', 'device');
  sent.mockRejectedValueOnce('gone');
  const close = await open();
  expect(failures()).toBe(1);
  expect(store.getState().user.fcmToken).toBeFalsy();
  await waitFor(() => expect(sent).toHaveBeenCalledTimes(2), {timeout: 5000});
  (await open())();
  expect(sent.mock.calls).toEqual([[{token: 'device'}], [{token: 'device'}]]);
  expect(store.getState().user.fcmToken).toBe('device');

  sandbox.emitEvent('push.onTokenRefresh', 'device');
  sandbox.emitEvent('push.onTokenRefresh', 'renewed');
  await settled();
  expect(sent.mock.calls.slice(2)).toEqual([[{token: 'renewed'}]]);
  close();
  await settled();
  sandbox.emitEvent('push.onTokenRefresh', 'unheard');

  signIn('u2');
  sandbox.setResult('push.getToken', 'renewed');
  const leave = await open();
  expect(sent.mock.calls.slice(3)).toEqual([[{token: 'renewed'}]]);
  leave();
});

test('a tapped notification leads somewhere once, and only when it can be read', async () => {
  const tap = async (message: object) => {
    sandbox.emitEvent('push.onNotificationOpened', message);
    await settled();
  };
  const link = {action: 'deepLink', data: '{"path":"pastEntries","contestId":"c1","user":null}'};
  await tap({messageId: '1', data: link});
  await tap({messageId: '1', data: link});
  await tap({data: link});
  await tap({messageId: '2'});
  await tap({messageId: '2', data: {...link, action: 'other'}});
  await tap({messageId: '3', data: {action: 'deepLink', data: '{"contestId":"c1"}'}});
  expect(followed.mock.calls).toEqual([['pastEntries', {contestId: 'c1'}]]);
  expect(failures()).toBe(0);

  await tap({messageId: '4', data: {action: 'other'}});
  await tap({messageId: '5', data: {action: 'deepLink', data: '{"path":'}});
  expect(failures()).toBe(2);
  await tap({messageId: '1', data: link});
  expect(followed).toHaveBeenCalledTimes(2);
});

test('news that arrive while the client is in front go to whoever waits for them', () => {
  const heard = jest.fn();
  firebaseEventEmitter.on('contestPromotionsUpdated', heard);
  const arrive = (data: object) => sandbox.emitEvent('push.onMessage', {messageId: '1', data});
  arrive({eventType: 'contestPromotionsUpdated', data: '{}'});
  arrive({data: '{}'});
  expect(failures()).toBe(0);
  arrive({eventType: 'contestPromotionsUpdated'});
  expect(failures()).toBe(1);
  expect(heard.mock.calls).toEqual([[{}]]);
});

/*
 * Checks the push token registration, the handling of tapped notifications and the delivery of
 * foreground messages. The sandbox supplies the device token and emits the push events, while
 * spies stand in for the server request and the navigation. Only the first test mounts the hook:
 * the other two rely on handlers that work without a mounted hook. Recorded crash reports show
 * which input counts as an error and which is silently ignored.
 */
import {renderHook, waitFor} from '@testing-library/react-native';

import {PushNavigationRef} from '@/navigation';
import {firebaseEventEmitter} from '@/realtime';
import {userService} from '@/services/UserService';
import {resetAllStateAction, store} from '@/store';
import {setTokens, setUserId} from '@/store/authentication';
import {wrapper} from '@/testing/providers';

import {useFCMService} from './useFCMService';

const sandbox = globalThis.__sandbox!;
const waitForPromises = () => new Promise(setImmediate);

const updateFCMToken = jest.spyOn(userService, 'updateFCMToken');
const handleDeepLink = jest.spyOn(PushNavigationRef, 'handleDeepLink').mockReturnValue(undefined);
const countRecordedErrors = () => sandbox.getCalls('crashReports.recordError').length;

function signIn(userId: string) {
  store.dispatch(setTokens({accessToken: `access of ${userId}`, refreshToken: 'refresh'}));
  store.dispatch(setUserId({userId}));
}

/**
 * Waits until the initialization has had time to run, then returns the unmount function. `(await
 * mountHook())()` therefore mounts and unmounts in one step.
 */
const mountHook = async () => {
  const {unmount} = renderHook(useFCMService, {wrapper});
  await waitForPromises();
  return unmount;
};

beforeEach(() => {
  // This clears the recorded calls but keeps mocked behavior, such as the return value of
  // `handleDeepLink`.
  jest.clearAllMocks();
  sandbox.reset();
  updateFCMToken.mockResolvedValue(undefined);
  sandbox.setResult('push.getToken', 'device');
});

test('useFCMService registers each push token once per player, and retries failed registrations', async () => {
  store.dispatch(resetAllStateAction());
  (await mountHook())();
  expect(sandbox.calls).toEqual([]);

  signIn('u1');
  // Without a device token there is nothing to register, even for a signed-in player.
  sandbox.setResult('push.getToken', null);
  (await mountHook())();
  expect(updateFCMToken).not.toHaveBeenCalled();

  sandbox.setResult('push.getToken', 'device');
  // Only the first request fails. The retry gets the resolved value set in `beforeEach`.
  updateFCMToken.mockRejectedValueOnce('server error');
  const unmount = await mountHook();
  expect(countRecordedErrors()).toBe(1);
  expect(store.getState().user.fcmToken).toBeFalsy();
  // The retry comes after a delay in real time, so this wait needs a longer timeout than the
  // default.
  await waitFor(() => expect(updateFCMToken).toHaveBeenCalledTimes(2), {timeout: 5000});
  (await mountHook())();
  expect(updateFCMToken.mock.calls).toEqual([[{token: 'device'}], [{token: 'device'}]]);
  expect(store.getState().user.fcmToken).toBe('device');

  // This token is already registered, so only the new one leads to a request.
  sandbox.emitEvent('push.onTokenRefresh', 'device');
  sandbox.emitEvent('push.onTokenRefresh', 'new token');
  await waitForPromises();
  expect(updateFCMToken.mock.calls.slice(2)).toEqual([[{token: 'new token'}]]);
  unmount();
  // The hook unsubscribes in a promise callback after unmounting, so the next event must wait for
  // it.
  await waitForPromises();
  sandbox.emitEvent('push.onTokenRefresh', 'ignored token');

  signIn('u2');
  sandbox.setResult('push.getToken', 'new token');
  const unmountForNextPlayer = await mountHook();
  // The token is the same as before, but it has to be registered again for the new player. The
  // single call also proves that 'ignored token' was never sent.
  expect(updateFCMToken.mock.calls.slice(3)).toEqual([[{token: 'new token'}]]);
  unmountForNextPlayer();
});

test('a tapped notification opens its deep link once, and records an error if its data is invalid JSON', async () => {
  const tap = async (message: object) => {
    sandbox.emitEvent('push.onNotificationOpened', message);
    await waitForPromises();
  };
  // The path becomes the first argument of `handleDeepLink` and the rest its parameters. The null
  // `user` is left out, which leaves `{contestId: 'c1'}`.
  const link = {action: 'deepLink', data: '{"path":"pastEntries","contestId":"c1","user":null}'};
  await tap({messageId: '1', data: link});
  await tap({messageId: '1', data: link});
  await tap({data: link});
  await tap({messageId: '2'});
  await tap({messageId: '2', data: {...link, action: 'other'}});
  await tap({messageId: '3', data: {action: 'deepLink', data: '{"contestId":"c1"}'}});
  expect(handleDeepLink.mock.calls).toEqual([['pastEntries', {contestId: 'c1'}]]);
  expect(countRecordedErrors()).toBe(0);

  // Message 4 has no JSON string at all and message 5 has an incomplete one. Each adds one
  // recorded error.
  await tap({messageId: '4', data: {action: 'other'}});
  await tap({messageId: '5', data: {action: 'deepLink', data: '{"path":'}});
  expect(countRecordedErrors()).toBe(2);
  // Message 1 opens again after other messages were handled, so a repeated ID is not ignored
  // forever.
  await tap({messageId: '1', data: link});
  expect(handleDeepLink).toHaveBeenCalledTimes(2);
});

test('a push message that arrives in the foreground notifies the listeners of its event', () => {
  const listener = jest.fn();
  firebaseEventEmitter.on('contestPromotionsUpdated', listener);
  const receiveMessage = (data: object) => sandbox.emitEvent('push.onMessage', {messageId: '1', data});
  receiveMessage({eventType: 'contestPromotionsUpdated', data: '{}'});
  // A message without an event type is skipped without an error, but one with an event type and no
  // data records an error.
  receiveMessage({data: '{}'});
  expect(countRecordedErrors()).toBe(0);
  receiveMessage({eventType: 'contestPromotionsUpdated'});
  expect(countRecordedErrors()).toBe(1);
  expect(listener.mock.calls).toEqual([[{}]]);
});

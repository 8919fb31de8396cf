/*
 * Checks which permission prompts appear on mount, and in which order, by comparing the platform
 * calls that the sandbox records. The store survives repeated mounts within a test, so a later
 * mount knows when the notification prompt was last shown. Moving the fake clock between mounts
 * then shows when it may appear again.
 */
import {renderHook} from '@testing-library/react-native';
import {Platform} from 'react-native';

import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';

import {useCoordinatedPermissions} from './useCoordinatedPermissions';

const sandbox = globalThis.__sandbox!;

async function mountAndGetCalls() {
  sandbox.calls = [];
  renderHook(useCoordinatedPermissions, {wrapper});
  await new Promise(setImmediate);
  // Turns each call into one flat array, such as `['analytics.logEvent',
  // 'notification_pop_up_triggered']`.
  return sandbox.calls.map(({service, method, args}) => [`${service}.${method}`, ...args]);
}

const day = 24 * 60 * 60 * 1000;
/**
 * Shared by all tests, so the mocked time moves forward from test to test.
 */
let now = Date.now();
const advanceDays = (days: number) => jest.setSystemTime((now += days * day));

const trackingCalls = [
  ['appTracking.check'],
  ['appTracking.request'],
  ['analytics.logEvent', 'requested_app_tracking_permission', {status: 'blocked'}],
];
const notificationCalls = [
  ['notificationPermission.check'],
  ['analytics.logEvent', 'notification_pop_up_triggered'],
  ['notificationPermission.request'],
];

beforeEach(() => {
  // `setImmediate` stays real because `mountAndGetCalls` waits for it. With a fake one, that wait
  // would never end.
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  advanceDays(3);
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  sandbox.setResult('appTracking.check', 'denied');
  sandbox.setResult('appTracking.request', 'blocked');
  sandbox.setResult('notificationPermission.check', 'denied');
  sandbox.setResult('notificationPermission.request', 'granted');
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('the notification prompt appears after the tracking prompt, and again after two days', async () => {
  expect(await mountAndGetCalls()).toEqual([...trackingCalls, ...notificationCalls]);
  expect(store.getState().settings.askedNotifications).toBeTruthy();

  sandbox.setResult('appTracking.check', 'blocked');
  // A 'blocked' tracking status needs no request, and the notification prompt has only just been
  // shown, so both permissions are merely checked.
  expect(await mountAndGetCalls()).toEqual([['appTracking.check'], ['notificationPermission.check']]);

  advanceDays(1.9);
  expect(await mountAndGetCalls()).toHaveLength(2);
  // 1.9 + 0.1 days make exactly two days, which is already enough for the next prompt. `slice(1)`
  // drops the tracking check.
  advanceDays(0.1);
  expect((await mountAndGetCalls()).slice(1)).toEqual(notificationCalls);
});

test('the notification prompt is skipped if the tracking prompt fails', async () => {
  sandbox.setResult('appTracking.request', () => Promise.reject(new Error('busy')));
  // Only the check and the request remain. The rejection skips the analytics event as well as the
  // callback that shows the notification prompt.
  expect(await mountAndGetCalls()).toEqual(trackingCalls.slice(0, 2));
});

test('on Android, the notification prompt appears without waiting for a tracking prompt', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(await mountAndGetCalls()).toEqual(notificationCalls);
});

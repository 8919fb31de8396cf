import {renderHook} from '@testing-library/react-native';
import {Platform} from 'react-native';

import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';

import {useCoordinatedPermissions} from './useCoordinatedPermissions';

const sandbox = globalThis.__sandbox!;

async function open() {
  sandbox.calls = [];
  renderHook(useCoordinatedPermissions, {wrapper});
  await new Promise(setImmediate);
  return sandbox.calls.map(({service, method, args}) => [`${service}.${method}`, ...args]);
}

const day = 24 * 60 * 60 * 1000;
let now = Date.now();
const later = (days: number) => jest.setSystemTime((now += days * day));

const tracking = [
  ['appTracking.check'],
  ['appTracking.request'],
  ['analytics.logEvent', 'requested_app_tracking_permission', {status: 'blocked'}],
];
const notifications = [
  ['notificationPermission.check'],
  ['analytics.logEvent', 'notification_pop_up_triggered'],
  ['notificationPermission.request'],
];

beforeEach(() => {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  later(3);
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

test('the question about notifications waits for the one about tracking, and is not asked again next day', async () => {
  expect(await open()).toEqual([...tracking, ...notifications]);
  expect(store.getState().settings.askedNotifications).toBeTruthy();

  sandbox.setResult('appTracking.check', 'blocked');
  expect(await open()).toEqual([['appTracking.check'], ['notificationPermission.check']]);

  later(1.9);
  expect(await open()).toHaveLength(2);
  later(0.1);
  expect((await open()).slice(1)).toEqual(notifications);
});

test('a question that fails leads to no other', async () => {
  sandbox.setResult('appTracking.request', () => Promise.reject(new Error('busy')));
  expect(await open()).toEqual(tracking.slice(0, 2));
});

test('where nobody asks about tracking, notifications come first', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  expect(await open()).toEqual(notifications);
});

/*
 * Tests two ways to recover missed data: `useCatchUp` turns signals about the connection, the app
 * state, and the event stream into reads, and `untilAnswered` repeats a read that failed. Fake
 * timers let a minute of retries pass at once.
 */
import NetInfo from '@react-native-community/netinfo';
import {renderHook} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';
import type {Outcome} from '@/utils';

import {untilAnswered} from './untilAnswered';
import {useCatchUp} from './useCatchUp';

const sandbox = globalThis.__sandbox!;

beforeEach(() => {
  sandbox.reset();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('each gap makes one read, whatever its signs', async () => {
  const read = jest.fn();
  renderHook(() => useCatchUp(read));
  // The hook must be rendered first, because its listener is taken from the latest
  // `addEventListener` call.
  const [reportConnection] = jest.mocked(NetInfo.addEventListener).mock.lastCall!;
  const setOnline = (isConnected: boolean | null) =>
    reportConnection({isConnected} as Parameters<typeof reportConnection>[0]);
  const pass = (time: number) => jest.advanceTimersByTimeAsync(time);

  // The first report of a connection isn't a gap, so nothing is read.
  setOnline(true);
  await pass(5000);
  expect(read).toHaveBeenCalledTimes(0);

  // One gap with several signs: background, offline, online, foreground, and a restored stream 200
  // ms later. Together they must cause a single read.
  sandbox.deliver('appState.onChange', 'background');
  setOnline(false);
  await pass(3000);
  setOnline(null);
  setOnline(true);
  sandbox.deliver('appState.onChange', 'active');
  await pass(200);
  // However long the news of it takes.
  sseEventEmitter.emit('restored', performance.now());
  await pass(5000);
  expect(read).toHaveBeenCalledTimes(1);

  sseEventEmitter.emit('restored', performance.now());
  await pass(5000);
  expect(read).toHaveBeenCalledTimes(2);
});

test('what failed is read again until it succeeds, but never for the next player', async () => {
  const answers: Outcome[] = [{error: new Error('lost')}, {error: new Error('lost')}, {error: null}];
  const read = jest.fn(async () => answers.shift() ?? {error: new Error('lost')});
  void untilAnswered(read);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(3);

  store.dispatch(setUserId({userId: 'ann'}));
  // The prepared answers are used up, so this fourth read fails. The reset comes before its retry,
  // and the count stays at four.
  void untilAnswered(read);
  await jest.advanceTimersByTimeAsync(500);
  store.dispatch(resetAllStateAction());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(4);
});

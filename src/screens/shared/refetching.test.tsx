import NetInfo from '@react-native-community/netinfo';
import {renderHook} from '@testing-library/react-native';
import type {ReactNode} from 'react';

import {NavigationProvider} from '@/navigation';
import {sseEventEmitter} from '@/realtime';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';
import {NetworkingError, NoResponseError, type RequestResult} from '@/utils';

import {fetchWithRetry} from './fetchWithRetry';
import {useRefetchOnReconnect} from './useRefetchOnReconnect';
import {useRefetch} from './useRefetch';

const sandbox = globalThis.__sandbox!;

beforeEach(() => {
  sandbox.reset();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const wait = (time: number) => jest.advanceTimersByTimeAsync(time);

/** Creates a fetch function and a fake backend that records the time of each request, in milliseconds. */
function createFetch({delay = 0, error = null}: {delay?: number; error?: Error | null} = {}) {
  const start = performance.now();
  const requestTimes: number[] = [];
  const backend = {delay, error, requestTimes, openRequests: 0, maxOpenRequests: 0};
  const fetch = async (): Promise<RequestResult> => {
    requestTimes.push(Math.round(performance.now() - start));
    backend.openRequests += 1;
    backend.maxOpenRequests = Math.max(backend.maxOpenRequests, backend.openRequests);
    await new Promise(resolve => setTimeout(resolve, backend.delay));
    backend.openRequests -= 1;
    return backend.error ? {error: backend.error} : {error: null};
  };
  return {backend, fetch};
}

test('useRefetchOnReconnect fetches once per interruption, even if several events report the same one', async () => {
  const fetch = jest.fn();
  renderHook(() => useRefetchOnReconnect(fetch));
  const [reportConnection] = jest.mocked(NetInfo.addEventListener).mock.lastCall!;
  const setOnline = (isConnected: boolean | null) =>
    reportConnection({isConnected} as Parameters<typeof reportConnection>[0]);
  setOnline(true);
  for (const state of ['inactive', 'active']) sandbox.emitEvent('appState.onChange', state);
  await wait(5000);
  expect(fetch).toHaveBeenCalledTimes(0);

  sandbox.emitEvent('appState.onChange', 'background');
  setOnline(false);
  await wait(3000);
  setOnline(null);
  setOnline(true);
  sandbox.emitEvent('appState.onChange', 'active');
  await wait(200);
  sseEventEmitter.emit('restored', performance.now());
  await wait(5000);
  expect(fetch).toHaveBeenCalledTimes(1);

  sseEventEmitter.emit('restored', performance.now());
  await wait(5000);
  expect(fetch).toHaveBeenCalledTimes(2);
});

test('fetchWithRetry retries until a fetch succeeds or the player logs out', async () => {
  const results: RequestResult[] = [{error: new Error('lost')}, {error: new Error('lost')}, {error: null}];
  const fetch = jest.fn(async () => results.shift() ?? {error: new Error('lost')});
  void fetchWithRetry(fetch);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(fetch).toHaveBeenCalledTimes(3);

  store.dispatch(setUserId({userId: 'ann'}));
  void fetchWithRetry(fetch);
  await jest.advanceTimersByTimeAsync(500);
  store.dispatch(resetAllStateAction());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(fetch).toHaveBeenCalledTimes(4);
});

test('useRefetchOnReconnect waits up to three seconds for the event streams when the player returns to the app', async () => {
  const {backend, fetch} = createFetch();
  renderHook(() => useRefetchOnReconnect(() => void fetch()));
  const leaveAndReturn = () => {
    sandbox.emitEvent('appState.onChange', 'background');
    sandbox.emitEvent('appState.onChange', 'active');
  };
  leaveAndReturn();
  await wait(2000);
  sseEventEmitter.emit('restored', performance.now());
  await wait(20_000);
  expect(backend.requestTimes).toEqual([2500]);
  leaveAndReturn();
  await wait(20_000);
  expect(backend.requestTimes).toEqual([2500, 25_000]);
});

test('useRefetchOnReconnect spreads requests over four seconds when the stream server has restarted', async () => {
  const fetches = Array.from({length: 40}, () => createFetch());
  const {unmount} = renderHook(() => fetches.forEach(({fetch}) => useRefetchOnReconnect(() => void fetch())));
  sseEventEmitter.emit('restored', performance.now());
  await wait(5000);
  const times = fetches.flatMap(({backend}) => backend.requestTimes);
  expect(times).toHaveLength(40);
  for (let second = 0; second < 4; second += 1) {
    const inSecond = times.filter(time => time >= 500 + second * 1000 && time < 1500 + second * 1000);
    expect(inSecond.length).toBeLessThan(30);
  }
  sseEventEmitter.emit('restored', performance.now());
  unmount();
  await wait(5000);
  expect(fetches.flatMap(({backend}) => backend.requestTimes)).toHaveLength(40);
});

describe('useRefetch', () => {
  /** Calls `refetch` repeatedly. `interval` and `duration` are in milliseconds. */
  async function callRepeatedly(
    refetch: () => void,
    {interval, duration}: {interval: number; duration: number},
  ) {
    for (let time = 0; time < duration; time += interval) {
      refetch();
      await wait(interval);
    }
  }

  test('refetchDebounced keeps fetching during constant events, but never in parallel', async () => {
    const {backend, fetch} = createFetch({delay: 4000});
    const {result} = renderHook(() => useRefetch(fetch));
    await callRepeatedly(result.current.refetchDebounced, {interval: 100, duration: 30_000});
    const lastEventAt = performance.now();
    await wait(20_000);
    expect(backend.requestTimes.length).toBeGreaterThanOrEqual(5);
    expect(backend.requestTimes.length).toBeLessThanOrEqual(9);
    expect(backend.maxOpenRequests).toBe(1);
    expect(backend.requestTimes.at(-1)).toBeGreaterThanOrEqual(lastEventAt - 500);
  });

  test('refetchThrottled fetches immediately after the first event, then at growing intervals', async () => {
    const {backend, fetch} = createFetch({delay: 300});
    const {result} = renderHook(() => useRefetch(fetch));
    void result.current.refetch();
    await wait(2000);
    backend.requestTimes.length = 0;
    await callRepeatedly(result.current.refetchThrottled, {interval: 1000, duration: 60_000});
    expect(backend.requestTimes[0]).toBe(2500);
    expect(backend.requestTimes.length).toBeLessThanOrEqual(8);
    // A debounced fetch replaces the throttled fetch that is still scheduled.
    result.current.refetchThrottled();
    await wait(600);
    const previousCount = backend.requestTimes.length;
    result.current.refetchDebounced();
    await wait(1000);
    expect(backend.requestTimes).toHaveLength(previousCount + 1);
    await wait(20_000);
    expect(backend.requestTimes).toHaveLength(previousCount + 1);

    result.current.refetchThrottled();
    await wait(600);
    expect(backend.requestTimes).toHaveLength(previousCount + 2);
    result.current.refetchThrottled();
    await wait(12_000);
    expect(backend.requestTimes).toHaveLength(previousCount + 3);
  });

  test('refetchDebounced retries failed fetches until one succeeds or the component unmounts', async () => {
    const {backend, fetch} = createFetch({error: new NoResponseError()});
    const {result, unmount} = renderHook(() => useRefetch(fetch));
    await callRepeatedly(result.current.refetchDebounced, {interval: 700, duration: 60_000});
    expect(backend.requestTimes.length).toBeLessThanOrEqual(9);
    await wait(600_000);
    backend.error = null;
    await wait(30_000);
    const countAfterSuccess = backend.requestTimes.length;
    await wait(60_000);
    expect(backend.requestTimes).toHaveLength(countAfterSuccess);

    backend.error = new NoResponseError();
    result.current.refetchDebounced();
    await wait(10_000);
    const previousCount = backend.requestTimes.length;
    expect(previousCount).toBeGreaterThan(countAfterSuccess);
    unmount();
    void result.current.refetch();
    await wait(60_000);
    expect(backend.requestTimes).toHaveLength(previousCount);
  });

  test('postpones fetches while the screen is hidden, unless refetchWhenHidden is set', async () => {
    const {backend, fetch} = createFetch();
    const screen = {componentId: 'hidden', instanceId: 'hidden'};
    const wrapper = ({children}: {children: ReactNode}) => (
      <NavigationProvider value={screen}>{children}</NavigationProvider>
    );
    const {result, rerender} = renderHook(
      ({isShownElsewhere}: {isShownElsewhere: boolean}) =>
        useRefetch(fetch, {refetchWhenHidden: isShownElsewhere}),
      {wrapper, initialProps: {isShownElsewhere: false}},
    );
    await callRepeatedly(result.current.refetchDebounced, {interval: 2000, duration: 20_000});
    void result.current.refetch();
    await wait(2000);
    expect(backend.requestTimes).toEqual([]);
    rerender({isShownElsewhere: true});
    await wait(20_000);
    expect(backend.requestTimes).toHaveLength(1);
  });
});

test('fetchWithRetry fetches again after ten seconds without a response', async () => {
  const {backend, fetch} = createFetch({delay: 2 ** 31 - 1});
  void fetchWithRetry(fetch);
  await wait(1000);
  backend.delay = 0;
  void fetchWithRetry(fetch);
  await wait(60_000);
  expect(backend.requestTimes).toEqual([0, 10_000]);
});

test('fetchWithRetry gives up after four client errors in a row', async () => {
  const error = new NetworkingError({name: 'Server Error', errorCode: 'core.404', statusCode: 404});
  const {backend, fetch} = createFetch({error});
  await Promise.all([fetchWithRetry(fetch), wait(600_000)]);
  expect(backend.requestTimes).toHaveLength(4);
});

test('fetchWithRetry resolves after a few failures and continues to retry', async () => {
  const {backend, fetch} = createFetch({error: new NoResponseError()});
  const onResolve = jest.fn();
  void fetchWithRetry(fetch).then(onResolve);
  await wait(40_000);
  expect(onResolve).toHaveBeenCalled();
  const previousCount = backend.requestTimes.length;
  await wait(60_000);
  expect(backend.requestTimes.length).toBeGreaterThan(previousCount + 1);
});

test('fetchWithRetry pauses its retries while the app is in the background', async () => {
  const {backend, fetch} = createFetch({error: new NoResponseError()});
  void fetchWithRetry(fetch);
  await wait(100);
  sandbox.setResult('appState.current', 'background');
  await wait(600_000);
  expect(backend.requestTimes).toEqual([0]);
  sandbox.setResult('appState.current', 'active');
  await wait(30_000);
  expect(backend.requestTimes.length).toBeGreaterThan(1);
});

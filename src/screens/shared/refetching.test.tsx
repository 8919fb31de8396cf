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

const pass = (time: number) => jest.advanceTimersByTimeAsync(time);

/** Notes when it was read, in milliseconds, and answers after a while. */
function prepareRead({takes = 0, error = null}: {takes?: number; error?: Error | null} = {}) {
  const start = performance.now();
  const times: number[] = [];
  const backend = {takes, error, times, open: 0, most: 0};
  const read = async (): Promise<RequestResult> => {
    times.push(Math.round(performance.now() - start));
    backend.open += 1;
    backend.most = Math.max(backend.most, backend.open);
    await new Promise(resolve => setTimeout(resolve, backend.takes));
    backend.open -= 1;
    return backend.error ? {error: backend.error} : {error: null};
  };
  return {backend, read};
}

test('each gap makes one read, whatever its signs', async () => {
  const read = jest.fn();
  renderHook(() => useRefetchOnReconnect(read));
  const [reportConnection] = jest.mocked(NetInfo.addEventListener).mock.lastCall!;
  const setOnline = (isConnected: boolean | null) =>
    reportConnection({isConnected} as Parameters<typeof reportConnection>[0]);
  setOnline(true);
  for (const state of ['inactive', 'active']) sandbox.emitEvent('appState.onChange', state);
  await pass(5000);
  expect(read).toHaveBeenCalledTimes(0);

  sandbox.emitEvent('appState.onChange', 'background');
  setOnline(false);
  await pass(3000);
  setOnline(null);
  setOnline(true);
  sandbox.emitEvent('appState.onChange', 'active');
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
  const answers: RequestResult[] = [{error: new Error('lost')}, {error: new Error('lost')}, {error: null}];
  const read = jest.fn(async () => answers.shift() ?? {error: new Error('lost')});
  void fetchWithRetry(read);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(3);

  store.dispatch(setUserId({userId: 'ann'}));
  void fetchWithRetry(read);
  await jest.advanceTimersByTimeAsync(500);
  store.dispatch(resetAllStateAction());
  await jest.advanceTimersByTimeAsync(60_000);
  expect(read).toHaveBeenCalledTimes(4);
});

test('who comes back waits for the streams, but not for long', async () => {
  const {backend, read} = prepareRead();
  renderHook(() => useRefetchOnReconnect(() => void read()));
  const comeBack = () => {
    sandbox.emitEvent('appState.onChange', 'background');
    sandbox.emitEvent('appState.onChange', 'active');
  };
  comeBack();
  await pass(2000);
  sseEventEmitter.emit('restored', performance.now());
  await pass(20_000);
  expect(backend.times).toEqual([2500]);
  comeBack();
  await pass(20_000);
  expect(backend.times).toEqual([2500, 25_000]);
});

test('a stream server that starts again is not asked for everything at once', async () => {
  const reads = Array.from({length: 40}, () => prepareRead());
  const {unmount} = renderHook(() => reads.forEach(({read}) => useRefetchOnReconnect(() => void read())));
  sseEventEmitter.emit('restored', performance.now());
  await pass(5000);
  const times = reads.flatMap(({backend}) => backend.times);
  expect(times).toHaveLength(40);
  for (let second = 0; second < 4; second += 1) {
    const inSecond = times.filter(time => time >= 500 + second * 1000 && time < 1500 + second * 1000);
    expect(inSecond.length).toBeLessThan(30);
  }
  sseEventEmitter.emit('restored', performance.now());
  unmount();
  await pass(5000);
  expect(reads.flatMap(({backend}) => backend.times)).toHaveLength(40);
});

describe('news', () => {
  /** As often as that, in milliseconds, for so long. */
  async function tell(renewSoon: () => void, {every, lasting}: {every: number; lasting: number}) {
    for (let time = 0; time < lasting; time += every) {
      renewSoon();
      await pass(every);
    }
  }

  test('that never end are read all the same, by one request at a time and a last one', async () => {
    const {backend, read} = prepareRead({takes: 4000});
    const {result} = renderHook(() => useRefetch(read));
    await tell(result.current.refetchDebounced, {every: 100, lasting: 30_000});
    const last = performance.now();
    await pass(20_000);
    expect(backend.times.length).toBeGreaterThanOrEqual(5);
    expect(backend.times.length).toBeLessThanOrEqual(9);
    expect(backend.most).toBe(1);
    expect(backend.times.at(-1)).toBeGreaterThanOrEqual(last - 500);
  });

  test('that go on all evening wait for each other, but not the first and never for good', async () => {
    const {backend, read} = prepareRead({takes: 300});
    const {result} = renderHook(() => useRefetch(read));
    void result.current.refetch();
    await pass(2000);
    backend.times.length = 0;
    await tell(result.current.refetchThrottled, {every: 1000, lasting: 60_000});
    expect(backend.times[0]).toBe(2500);
    expect(backend.times.length).toBeLessThanOrEqual(8);
    // What can't wait is read between them, and covers the news until then.
    result.current.refetchThrottled();
    await pass(600);
    const waited = backend.times.length;
    result.current.refetchDebounced();
    await pass(1000);
    expect(backend.times).toHaveLength(waited + 1);
    await pass(20_000);
    expect(backend.times).toHaveLength(waited + 1);

    result.current.refetchThrottled();
    await pass(600);
    expect(backend.times).toHaveLength(waited + 2);
    result.current.refetchThrottled();
    await pass(12_000);
    expect(backend.times).toHaveLength(waited + 3);
  });

  test('do not make a server that is down be asked more often, and it is asked until it is back', async () => {
    const {backend, read} = prepareRead({error: new NoResponseError()});
    const {result, unmount} = renderHook(() => useRefetch(read));
    await tell(result.current.refetchDebounced, {every: 700, lasting: 60_000});
    expect(backend.times.length).toBeLessThanOrEqual(9);
    await pass(600_000);
    backend.error = null;
    await pass(30_000);
    const answered = backend.times.length;
    await pass(60_000);
    expect(backend.times).toHaveLength(answered);

    backend.error = new NoResponseError();
    result.current.refetchDebounced();
    await pass(10_000);
    const tried = backend.times.length;
    expect(tried).toBeGreaterThan(answered);
    unmount();
    void result.current.refetch();
    await pass(60_000);
    expect(backend.times).toHaveLength(tried);
  });

  test('of what nobody looks at wait until somebody does', async () => {
    const {backend, read} = prepareRead();
    const screen = {componentId: 'hidden', instanceId: 'hidden'};
    const wrapper = ({children}: {children: ReactNode}) => (
      <NavigationProvider value={screen}>{children}</NavigationProvider>
    );
    const {result, rerender} = renderHook(
      ({isSeenElsewhere}: {isSeenElsewhere: boolean}) =>
        useRefetch(read, {refetchWhenHidden: isSeenElsewhere}),
      {wrapper, initialProps: {isSeenElsewhere: false}},
    );
    await tell(result.current.refetchDebounced, {every: 2000, lasting: 20_000});
    void result.current.refetch();
    await pass(2000);
    expect(backend.times).toEqual([]);
    rerender({isSeenElsewhere: true});
    await pass(20_000);
    expect(backend.times).toHaveLength(1);
  });
});

test('an answer that got lost holds the next read back only for a while', async () => {
  const {backend, read} = prepareRead({takes: 2 ** 31 - 1});
  void fetchWithRetry(read);
  await pass(1000);
  backend.takes = 0;
  void fetchWithRetry(read);
  await pass(60_000);
  expect(backend.times).toEqual([0, 10_000]);
});

test('what is refused again and again is asked for no more', async () => {
  const error = new NetworkingError({name: 'Server Error', errorCode: 'core.404', statusCode: 404});
  const {backend, read} = prepareRead({error});
  await Promise.all([fetchWithRetry(read), pass(600_000)]);
  expect(backend.times).toHaveLength(4);
});

test('who waits for an answer goes on after a few tries, while it is still asked for', async () => {
  const {backend, read} = prepareRead({error: new NoResponseError()});
  const goOn = jest.fn();
  void fetchWithRetry(read).then(goOn);
  await pass(40_000);
  expect(goOn).toHaveBeenCalled();
  const tried = backend.times.length;
  await pass(60_000);
  expect(backend.times.length).toBeGreaterThan(tried + 1);
});

test('a client in the background asks for nothing again', async () => {
  const {backend, read} = prepareRead({error: new NoResponseError()});
  void fetchWithRetry(read);
  await pass(100);
  sandbox.setResult('appState.current', 'background');
  await pass(600_000);
  expect(backend.times).toEqual([0]);
  sandbox.setResult('appState.current', 'active');
  await pass(30_000);
  expect(backend.times.length).toBeGreaterThan(1);
});

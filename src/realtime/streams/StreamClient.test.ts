/*
 * Tests `StreamClient` with mocked event sources and fake timers instead of a server.
 * `mockSources` keeps closed sources too, so its length counts the connections made so far, while
 * `getOpenSources` shows what is open now. Tests usually call `start`, trigger `onopen`, `onerror`
 * or `send` on the sources, advance the clock, and then check the sources and the events from the
 * shared emitter.
 */
import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';

import {sseEventEmitter} from '../emitters';
import type {RealtimeEvents} from '../events';
import {StreamClient, type StreamInputs} from './StreamClient';

class MockSource {
  onopen?: () => void;
  onerror?: (error: unknown) => void;
  /**
   * True from creation until `kill`, even if `onopen` hasn't been called yet.
   */
  isOpen = true;
  handlers = new Map<string, (event: {data: string}) => void>();

  constructor(
    readonly url: string,
    readonly options: {bearerToken: string; interests: string},
  ) {}

  addEventListener = (name: string, handler: (event: {data: string}) => void) =>
    void this.handlers.set(name, handler);
  send = (name: string, data: string) => this.handlers.get(name)?.({data});
}

const mockSources: MockSource[] = [];
// Jest moves this call above the imports. It lets the factory use outside variables only if their
// names start with `mock`, so keep that prefix.
jest.mock('@/platform/eventStream', () => ({
  EventSourceUtil: {
    create(url: string, options: MockSource['options']) {
      if (!url) return undefined;
      mockSources.push(new MockSource(url, options));
      return mockSources.at(-1);
    },
    kill(source?: MockSource) {
      if (source) source.isOpen = false;
    },
  },
}));

const getOpenSources = () => mockSources.filter(({isOpen}) => isOpen);
/**
 * Searches open sources only. Call it again after a reconnect to get the new source.
 */
const getContestSource = () => getOpenSources().find(({url}) => url === '/contest')!;
const getConnections = () =>
  getOpenSources().map(({url, options}) => [url, options.bearerToken, options.interests]);

const createToken = (secondsUntilExpiry: number) => {
  // The name tests the decoding of the payload: `ë` takes two bytes in UTF-8, and `??>` is encoded
  // as `Pz8-` here, where plain base64 would have `Pz8+`.
  const payload = JSON.stringify({exp: Math.floor(Date.now() / 1000) + secondsUntilExpiry, name: 'Zoë??>'});
  return `header.${Buffer.from(payload).toString('base64url')}.signature`;
};

let client: StreamClient;
const defaultInputs: StreamInputs = {
  urls: {contest: '/contest', clientBackend: '/backend'},
  interests: {clientBackend: ['b', 'a', 'b']},
};

/** Returns a list that collects the arguments of each event with this name. */
function collectEvents<Name extends keyof RealtimeEvents>(name: Name) {
  const events: RealtimeEvents[Name][] = [];
  sseEventEmitter.on(name, (...values) => void events.push(values));
  return events;
}

beforeEach(() => {
  // This also fakes `Date` and `performance.now`, so token expiry and measured delays follow the
  // advanced clock.
  jest.useFakeTimers();
  mockSources.length = 0;
  client = new StreamClient();
});
afterEach(() => {
  client.stop();
  jest.useRealTimers();
});

function start(overrides: Partial<StreamInputs> = {}) {
  // The default token is valid for an hour, so it needs no refresh and the streams open
  // synchronously.
  const startInputs = {...defaultInputs, accessToken: createToken(3600), ...overrides};
  client.update(startInputs);
  client.start();
  return startInputs;
}

test('the event streams open with the first access token, and stay open when the token changes', () => {
  const signedOutInputs = start({accessToken: ''});
  expect(mockSources).toEqual([]);

  // A token that already starts with `bearer` is passed on unchanged. Other tokens get the prefix
  // `Bearer`, as later tests show.
  client.update({...signedOutInputs, accessToken: 'bearer one'});
  client.update({...signedOutInputs, accessToken: 'two', interests: {}});
  // Neither the new token nor the removed interests of the second update affect the open streams.
  // Duplicate interests are dropped without sorting, so `['b', 'a', 'b']` becomes `b,a`.
  expect(getConnections()).toEqual([
    ['/contest', 'bearer one', ''],
    ['/backend', 'bearer one', 'b,a'],
  ]);

  client.stop();
  jest.advanceTimersByTime(100_000);
  expect(getOpenSources()).toEqual([]);
});

test('StreamClient emits parsed event data, {} for null, and nothing for invalid JSON', () => {
  const [questions, contests] = [collectEvents('questionUpdated'), collectEvents('cbeContestUpdated')];
  start();
  getContestSource().send('questionUpdated', '{"contestId":"c1"}');
  getContestSource().send('questionUpdated', '{"contestId":');
  getContestSource().send('questionUpdated', 'null');
  getOpenSources()[1]!.send('cbeContestUpdated', '{"contestId":"c2"}');
  expect([questions, contests]).toEqual([[[{contestId: 'c1'}], [{}]], [[{contestId: 'c2'}]]]);
});

test('the event streams reconnect only once if the server stops sending heartbeats', () => {
  const [reconnects, heartbeats] = [collectEvents('reconnect'), collectEvents('heartbeat')];
  start();

  // The timeout is 32,000 ms by default. An announced interval applies from the next heartbeat on,
  // with 2000 ms added. That heartbeat arrives at 31,999 ms, so the streams reconnect 12,000 ms
  // later, at 43,999 ms.
  getContestSource().send('config', '[{"heartbeat": 10000}]');
  // None of these contains a usable interval, so the 10,000 ms announced before must stay in
  // effect.
  const configsWithoutInterval = ['{}', '[]', '[{"heartbeat": 0}]', 'null', '?'];
  for (const config of configsWithoutInterval) getContestSource().send('config', config);
  jest.advanceTimersByTime(31_999);
  expect(reconnects).toEqual([]);

  getContestSource().send('heartbeat', '');
  expect(heartbeats).toEqual([[]]);
  jest.advanceTimersByTime(11_999);
  expect(reconnects).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(reconnects).toEqual([
    ['contest', 43_999],
    ['clientBackend', 43_999],
  ]);

  // The reopened streams stay silent, but that must not cause an endless series of reconnects.
  jest.advanceTimersByTime(1_000_000);
  expect(mockSources).toHaveLength(4);
  expect(getOpenSources()).toHaveLength(2);
});

test('the event streams reopen together 300 ms after the first one fails', async () => {
  const failures = collectEvents('disconnect');
  start();
  const [first, second] = getOpenSources();
  first!.onerror?.('first error');
  await jest.advanceTimersByTimeAsync(299);
  // A second failure during the delay must neither restart it nor add another retry. Both streams
  // still reopen at 300 ms.
  second!.onerror?.('second error');
  expect(mockSources).toHaveLength(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(mockSources.map(({isOpen}) => isOpen)).toEqual([false, false, true, true]);
  await jest.advanceTimersByTimeAsync(5000);
  expect(mockSources).toHaveLength(4);
  expect(failures).toEqual([['first error'], ['second error']]);
});

/** Waits until the streams reopen, and returns the delay in milliseconds. */
async function waitForRetry() {
  const previousCount = mockSources.length;
  const startTime = performance.now();
  // The steps round the result up to a multiple of 100 ms. The async variant also lets promises
  // settle, such as the network check before a retry.
  while (mockSources.length === previousCount) await jest.advanceTimersByTimeAsync(100);
  return performance.now() - startTime;
}

describe('the retry delay of the event streams', () => {
  const failStreams = () => getOpenSources().forEach(({onerror}) => onerror?.('down'));
  const connectStreams = () => getOpenSources().forEach(({onopen}) => onopen?.());

  async function failAndGetRetryDelays(count: number) {
    const delays: number[] = [];
    while (delays.length < count) {
      failStreams();
      delays.push(await waitForRetry());
    }
    return delays;
  }

  test('grows with each failed attempt, varies randomly, and resets after a stable connection', async () => {
    start();
    const delays = await failAndGetRetryDelays(12);
    expect(delays[0]).toBe(300);
    // The delay doubles from the second retry on. `delays[7]` would be 64,000, so the limit of
    // 40,000 applies from there.
    const minDelays = [1000, 2000, 4000, 8000, 16_000, 32_000, ...Array(5).fill(40_000)];
    minDelays.forEach((minDelay, index) => {
      expect(delays[index + 1]).toBeGreaterThanOrEqual(minDelay);
      // Allows for jitter of up to half the delay, plus one step of `waitForRetry`. A delay of
      // 1000 may measure 1000 to 1600.
      expect(delays[index + 1]).toBeLessThanOrEqual(minDelay * 1.5 + 100);
    });
    expect(new Set(delays.slice(-6)).size).toBeGreaterThan(1);

    connectStreams();
    // Longer than the 5000 ms after which `RetryBackoff` treats a connection as stable, but
    // shorter than the heartbeat timeout.
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await failAndGetRetryDelays(1)).toEqual([300]);
  });

  test('grows even if the servers accept each connection and drop it immediately', async () => {
    start();
    const delays: number[] = [];
    for (let i = 0; i < 6; i += 1) {
      // These connections last 0 ms. If opening alone reset the backoff, each delay would be 300
      // ms again.
      connectStreams();
      delays.push(...(await failAndGetRetryDelays(1)));
    }
    expect(delays[0]).toBe(300);
    expect(delays.at(-1)).toBeGreaterThanOrEqual(8000);
  });

  test('resets when the device is online again, and no attempts are made while it is offline', async () => {
    jest.mocked(NetInfo.fetch).mockResolvedValue({isConnected: false} as NetInfoState);
    start();
    failStreams();
    await jest.advanceTimersByTimeAsync(600_000);
    expect(mockSources).toHaveLength(2);
    // Opens the streams at once, although the mocked network check still reports no connection. It
    // also resets the backoff. Otherwise, the next delay would be at least 1000 ms.
    client.reconnectNow();
    expect(mockSources).toHaveLength(4);
    jest.mocked(NetInfo.fetch).mockResolvedValue({isConnected: true} as NetInfoState);
    expect(await failAndGetRetryDelays(1)).toEqual([300]);
  });
});

test('a pending retry does not check the connection after StreamClient has stopped', async () => {
  start();
  getContestSource().onerror?.('first error');
  await jest.advanceTimersByTimeAsync(0);
  client.stop();
  // Only network checks after `stop` matter here.
  jest.mocked(NetInfo.fetch).mockClear();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(NetInfo.fetch).not.toHaveBeenCalled();
});

test('the heartbeat timeout restarts when the streams reopen after an error', async () => {
  start();
  await jest.advanceTimersByTimeAsync(30_000);
  getContestSource().onerror?.('first error');
  await jest.advanceTimersByTimeAsync(300);
  getOpenSources().forEach(({onopen}) => onopen?.());
  // The original timeout would have ended at 32,000 ms. The streams reopened at 30,300 ms, so the
  // new one ends at 62,300 ms, and this step stops at 61,300 ms.
  await jest.advanceTimersByTimeAsync(31_000);
  expect(mockSources).toHaveLength(4);
  await jest.advanceTimersByTimeAsync(1000);
  expect(mockSources).toHaveLength(6);
});

test('the heartbeat timeout still works if a stream fails immediately before the streams reconnect', async () => {
  start();
  getContestSource().onerror?.('first error');
  client.reconnectNow();
  await jest.advanceTimersByTimeAsync(31_999);
  // Two sources from the start and two from `reconnectNow`. The retry that the failure scheduled
  // must not add more.
  expect(mockSources).toHaveLength(4);
  await jest.advanceTimersByTimeAsync(1);
  expect(mockSources).toHaveLength(6);
});

test('StreamClient emits "restored" when all streams are open again, but not when they first open', async () => {
  const restored = collectEvents('restored');
  const connectStreams = () => getOpenSources().forEach(({onopen}) => onopen?.());
  start();
  connectStreams();
  getContestSource().onerror?.('first error');
  await jest.advanceTimersByTimeAsync(300);
  getContestSource().onopen?.();
  expect(restored).toEqual([]);
  getOpenSources()[1]!.onopen?.();
  expect(restored).toEqual([[performance.now()]]);

  // A requested reconnect counts as an interruption too, so `restored` is emitted again.
  client.reconnectNow();
  connectStreams();
  expect(restored).toHaveLength(2);
});

test('the event streams close when the app goes to the background, and stay closed until it returns', async () => {
  const reconnects = collectEvents('reconnect');
  const signedOutInputs = start({accessToken: ''});
  client.update({...signedOutInputs, accessToken: 'one'});
  // Leaves a retry pending, which must not open streams in the background either.
  getContestSource().onerror?.('first error');

  const sourcesBefore = getOpenSources();
  client.handleAppStateChange('inactive');
  client.handleAppStateChange('active');
  expect(getOpenSources()).toEqual(sourcesBefore);
  client.handleAppStateChange('inactive');
  client.handleAppStateChange('background');
  // In the background, neither a reconnect request nor signing out and in again may open a stream.
  client.reconnectNow();
  client.update(signedOutInputs);
  client.update({...signedOutInputs, accessToken: 'two'});
  // Longer than the heartbeat timeout.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(getOpenSources()).toEqual([]);

  client.handleAppStateChange('active');
  expect(getOpenSources()).toHaveLength(2);
  expect(reconnects).toEqual([]);
});

describe('an access token that expires within a minute', () => {
  const expiringToken = {
    accessToken: createToken(59),
    refreshAccessToken: async () => 'new',
  };

  test('is refreshed before the streams open', async () => {
    start(expiringToken);
    expect(mockSources).toEqual([]);
    await jest.advanceTimersByTimeAsync(0);
    expect(getContestSource().options.bearerToken).toBe('Bearer new');
  });

  test.each([
    ['the client is stopped', () => client.stop()],
    ['the app goes to the background', () => client.handleAppStateChange('background')],
  ])('is refreshed, but the streams stay closed if %s during the refresh', async (_, interrupt) => {
    start(expiringToken);
    // The refresh promise can't settle before the next `await`, so this happens in the middle of
    // the refresh.
    interrupt();
    await jest.advanceTimersByTimeAsync(0);
    expect(mockSources).toEqual([]);
  });

  test('is refreshed only once if the new token looks expired too, because the clock is wrong', async () => {
    // Expires 200 seconds after the old token, so it's a different token that still looks expired.
    const refreshAccessToken = jest.fn(async () => createToken(-7000));
    const startInputs = start({accessToken: createToken(-7200), refreshAccessToken});
    await jest.advanceTimersByTimeAsync(0);
    client.update({...startInputs, accessToken: await refreshAccessToken.mock.results[0]!.value});
    // Heartbeats every 30 seconds stay within the timeout of 32 seconds, so only the token could
    // cause a reconnect.
    for (let heartbeats = 0; heartbeats < 5; heartbeats += 1) {
      getContestSource().send('heartbeat', '');
      await jest.advanceTimersByTimeAsync(30_000);
    }
    expect(mockSources).toHaveLength(2);
    expect(refreshAccessToken).toHaveBeenCalledTimes(1);
  });

  test('makes the event streams reconnect at the next heartbeat', () => {
    start({accessToken: createToken(70)});
    const [first] = getOpenSources();
    getContestSource().send('heartbeat', '');
    expect(first!.isOpen).toBe(true);
    // Leaves about 50 of the 70 seconds, which is less than the required minute.
    jest.advanceTimersByTime(20_000);
    getContestSource().send('heartbeat', '');
    expect(first!.isOpen).toBe(false);
  });
});

describe('event streams whose unexpired token is rejected', () => {
  const [first, second, third] = [1, 2, 3].map(hours => createToken(hours * 3600)) as [
    string,
    string,
    string,
  ];
  // Reads `isOpen` just before each call, so a source that closes because of the first rejection
  // isn't rejected as well.
  const rejectStreams = () => mockSources.forEach(({isOpen, onerror}) => isOpen && onerror?.({status: 401}));
  const getBearerTokens = () => getOpenSources().map(({options}) => options.bearerToken);

  test('reconnect with a refreshed token each time the server rejects the current one', async () => {
    const refreshAccessToken = jest.fn(async (token: string) => (token === first ? second : third));
    start({accessToken: first, refreshAccessToken});
    for (const newToken of [second, third]) {
      rejectStreams();
      await jest.advanceTimersByTimeAsync(0);
      expect(getBearerTokens()).toEqual([`Bearer ${newToken}`, `Bearer ${newToken}`]);
      // Shows that the new token was accepted. Without this, the next rejection wouldn't refresh
      // the token right away, as the next test shows.
      getOpenSources().forEach(({onopen}) => onopen?.());
    }
    expect(refreshAccessToken.mock.calls).toEqual([[first], [second]]);
  });

  test.each([
    ['the new token is rejected too', second],
    ['the refresh returns the same token', first],
  ])('refresh the token only once in eight attempts if %s', async (_, newToken) => {
    const refreshAccessToken = jest.fn(async () => newToken);
    start({accessToken: first, refreshAccessToken});
    const refreshCounts: number[] = [];
    for (let attempts = 0; attempts < 20; attempts += 1) {
      rejectStreams();
      await waitForRetry();
      refreshCounts.push(refreshAccessToken.mock.calls.length);
    }
    // One refresh in eight attempts fits refreshes at attempts 1, 9 and 17: one after seven
    // attempts, and three after twenty.
    expect(refreshCounts[0]).toBe(1);
    expect(refreshCounts[6]).toBe(1);
    expect(refreshCounts[19]).toBe(3);
  });

  test('retry an interrupted token refresh when the app returns to the foreground', async () => {
    const refreshAccessToken = jest.fn(async () => first);
    start({accessToken: first, refreshAccessToken});
    rejectStreams();
    // Interrupts the refresh before it settles. It must not count toward the limit of one refresh
    // in eight attempts, or the rejection after the return wouldn't fetch the second token.
    client.handleAppStateChange('background');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(getOpenSources()).toEqual([]);

    client.handleAppStateChange('active');
    refreshAccessToken.mockResolvedValue(second);
    rejectStreams();
    await jest.advanceTimersByTimeAsync(0);
    expect(getBearerTokens()).toEqual([`Bearer ${second}`, `Bearer ${second}`]);
  });
});

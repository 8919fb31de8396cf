import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';

import {sseEventEmitter} from '../emitters';
import type {RealtimeEvents} from '../events';
import {StreamClient, type StreamInputs} from './StreamClient';

class MockSource {
  onopen?: () => void;
  onerror?: (error: unknown) => void;
  isOpen = true;
  handlers = new Map<string, (event: {data: string}) => void>();

  constructor(
    readonly address: string,
    readonly options: {bearerToken: string; interests: string},
  ) {}

  addEventListener = (name: string, handler: (event: {data: string}) => void) =>
    void this.handlers.set(name, handler);
  send = (name: string, data: string) => this.handlers.get(name)?.({data});
}

const mockOpened: MockSource[] = [];
jest.mock('@/platform/eventStream', () => ({
  EventSourceUtil: {
    create(address: string, options: MockSource['options']) {
      if (!address) return undefined;
      mockOpened.push(new MockSource(address, options));
      return mockOpened.at(-1);
    },
    kill(source?: MockSource) {
      if (source) source.isOpen = false;
    },
  },
}));

const openSources = () => mockOpened.filter(({isOpen}) => isOpen);
const contest = () => openSources().find(({address}) => address === '/contest')!;
const summary = () =>
  openSources().map(({address, options}) => [address, options.bearerToken, options.interests]);

const tokenEnding = (secondsFromNow: number) => {
  const payload = JSON.stringify({exp: Math.floor(Date.now() / 1000) + secondsFromNow, name: 'Zoë??>'});
  return `header.${Buffer.from(payload).toString('base64url')}.signature`;
};

let client: StreamClient;
const inputs: StreamInputs = {
  urls: {contest: '/contest', clientBackend: '/backend'},
  interests: {clientBackend: ['b', 'a', 'b']},
};

/** What screens hear of that name. */
function hear<Name extends keyof RealtimeEvents>(name: Name) {
  const heard: RealtimeEvents[Name][] = [];
  sseEventEmitter.on(name, (...values) => void heard.push(values));
  return heard;
}

beforeEach(() => {
  jest.useFakeTimers();
  mockOpened.length = 0;
  client = new StreamClient();
});
afterEach(() => {
  client.stop();
  jest.useRealTimers();
});

function start(more: Partial<StreamInputs> = {}) {
  const all = {...inputs, accessToken: tokenEnding(3600), ...more};
  client.update(all);
  client.start();
  return all;
}

test('the streams open with the first token, stay on it, and close with the listener', () => {
  const signedOut = start({accessToken: ''});
  expect(mockOpened).toEqual([]);

  client.update({...signedOut, accessToken: 'bearer one'});
  client.update({...signedOut, accessToken: 'two', interests: {}});
  expect(summary()).toEqual([
    ['/contest', 'bearer one', ''],
    ['/backend', 'bearer one', 'b,a'],
  ]);

  client.stop();
  jest.advanceTimersByTime(100_000);
  expect(openSources()).toEqual([]);
});

test('events reach screens parsed, also without a word; one that is no JSON reaches nobody', () => {
  const [questions, contests] = [hear('questionUpdated'), hear('cbeContestUpdated')];
  start();
  contest().send('questionUpdated', '{"contestId":"c1"}');
  contest().send('questionUpdated', '{"contestId":');
  contest().send('questionUpdated', 'null');
  openSources()[1]!.send('cbeContestUpdated', '{"contestId":"c2"}');
  expect([questions, contests]).toEqual([[[{contestId: 'c1'}], [{}]], [[{contestId: 'c2'}]]]);
});

test('a contest stream that falls silent is connected again once', () => {
  const [reconnects, heartbeats] = [hear('reconnect'), hear('heartbeat')];
  start();

  contest().send('config', '[{"heartbeat": 10000}]');
  for (const nothing of ['{}', '[]', '[{"heartbeat": 0}]', 'null', '?']) contest().send('config', nothing);
  jest.advanceTimersByTime(31_999);
  expect(reconnects).toEqual([]);

  contest().send('heartbeat', '');
  expect(heartbeats).toEqual([[]]);
  jest.advanceTimersByTime(11_999);
  expect(reconnects).toEqual([]);
  jest.advanceTimersByTime(1);
  expect(reconnects).toEqual([
    ['contest', 43_999],
    ['clientBackend', 43_999],
  ]);

  jest.advanceTimersByTime(1_000_000);
  expect(mockOpened).toHaveLength(4);
  expect(openSources()).toHaveLength(2);
});

test('streams that fail one after the other are opened again once, a moment later', async () => {
  const failures = hear('disconnect');
  start();
  const [first, second] = openSources();
  first!.onerror?.('gone');
  await jest.advanceTimersByTimeAsync(299);
  second!.onerror?.('gone too');
  expect(mockOpened).toHaveLength(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(mockOpened.map(({isOpen}) => isOpen)).toEqual([false, false, true, true]);
  await jest.advanceTimersByTimeAsync(5000);
  expect(mockOpened).toHaveLength(4);
  expect(failures).toEqual([['gone'], ['gone too']]);
});

/** Waits until the streams are opened anew, and gives the milliseconds that took. */
async function untilTried() {
  const tries = mockOpened.length;
  const begin = performance.now();
  while (mockOpened.length === tries) await jest.advanceTimersByTimeAsync(100);
  return performance.now() - begin;
}

describe('while the servers are down', () => {
  const fail = () => openSources().forEach(({onerror}) => onerror?.('down'));
  const open = () => openSources().forEach(({onopen}) => onopen?.());

  async function pausesOf(count: number) {
    const pauses: number[] = [];
    while (pauses.length < count) {
      fail();
      pauses.push(await untilTried());
    }
    return pauses;
  }

  test('they are asked less and less often, never by all clients at once, and soon again once they were back', async () => {
    start();
    const pauses = await pausesOf(12);
    expect(pauses[0]).toBe(300);
    const shortest = [1000, 2000, 4000, 8000, 16_000, 32_000, ...Array(5).fill(40_000)];
    shortest.forEach((least, index) => {
      expect(pauses[index + 1]).toBeGreaterThanOrEqual(least);
      expect(pauses[index + 1]).toBeLessThanOrEqual(least * 1.5 + 100);
    });
    expect(new Set(pauses.slice(-6)).size).toBeGreaterThan(1);

    open();
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await pausesOf(1)).toEqual([300]);
  });

  test('one that takes connections only to drop them is spared as well', async () => {
    start();
    const pauses: number[] = [];
    for (let i = 0; i < 6; i += 1) {
      open();
      pauses.push(...(await pausesOf(1)));
    }
    expect(pauses[0]).toBe(300);
    expect(pauses.at(-1)).toBeGreaterThanOrEqual(8000);
  });

  test('nothing is sent while the device is offline', async () => {
    jest.mocked(NetInfo.fetch).mockResolvedValue({isConnected: false} as NetInfoState);
    start();
    fail();
    await jest.advanceTimersByTimeAsync(600_000);
    expect(mockOpened).toHaveLength(2);
    client.handleBackOnline();
    expect(mockOpened).toHaveLength(4);
    jest.mocked(NetInfo.fetch).mockResolvedValue({isConnected: true} as NetInfoState);
    expect(await pausesOf(1)).toEqual([300]);
  });
});

test('the silence before a break says nothing of the streams after it', async () => {
  start();
  await jest.advanceTimersByTimeAsync(30_000);
  contest().onerror?.('gone');
  await jest.advanceTimersByTimeAsync(300);
  openSources().forEach(({onopen}) => onopen?.());
  await jest.advanceTimersByTimeAsync(31_000);
  expect(mockOpened).toHaveLength(4);
  await jest.advanceTimersByTimeAsync(1000);
  expect(mockOpened).toHaveLength(6);
});

test('a gap is over when all streams are open again; the first opening ends none', async () => {
  const restored = hear('restored');
  const open = () => openSources().forEach(({onopen}) => onopen?.());
  start();
  open();
  contest().onerror?.('gone');
  await jest.advanceTimersByTimeAsync(300);
  contest().onopen?.();
  expect(restored).toEqual([]);
  openSources()[1]!.onopen?.();
  expect(restored).toEqual([[performance.now()]]);

  client.handleBackOnline();
  open();
  expect(restored).toHaveLength(2);
});

test('in the background the streams are closed, and nothing opens any', async () => {
  const reconnects = hear('reconnect');
  const visit = start({accessToken: ''});
  client.update({...visit, accessToken: 'one'});
  contest().onerror?.('gone');

  const opened = openSources();
  client.handleAppStateChange('inactive');
  client.handleAppStateChange('active');
  expect(openSources()).toEqual(opened);
  client.handleAppStateChange('inactive');
  client.handleAppStateChange('background');
  client.handleBackOnline();
  client.update(visit);
  client.update({...visit, accessToken: 'two'});
  // The heartbeat stays away, too.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(openSources()).toEqual([]);

  client.handleAppStateChange('active');
  expect(openSources()).toHaveLength(2);
  expect(reconnects).toEqual([]);
});

describe('a token in its last minute', () => {
  const renewing = (renewed: string) => ({
    accessToken: tokenEnding(59),
    refreshAccessToken: async () => renewed,
  });

  test('is renewed first', async () => {
    start(renewing('fresh'));
    expect(mockOpened).toEqual([]);
    await jest.advanceTimersByTimeAsync(0);
    expect(contest().options.bearerToken).toBe('Bearer fresh');
  });

  test.each([
    ['the listener has gone', () => client.stop()],
    ['the client went to the background', () => client.handleAppStateChange('background')],
  ])('opens nothing when %s meanwhile', async (_, leave) => {
    start(renewing('fresh'));
    leave();
    await jest.advanceTimersByTimeAsync(0);
    expect(mockOpened).toEqual([]);
  });

  test('is no reason to connect again when the clock is so far ahead that a new one looks no better', async () => {
    const refreshAccessToken = jest.fn(async () => tokenEnding(-7000));
    const inUse = start({accessToken: tokenEnding(-7200), refreshAccessToken: refreshAccessToken});
    await jest.advanceTimersByTimeAsync(0);
    client.update({...inUse, accessToken: await refreshAccessToken.mock.results[0]!.value});
    for (let beat = 0; beat < 5; beat += 1) {
      contest().send('heartbeat', '');
      await jest.advanceTimersByTimeAsync(30_000);
    }
    expect(mockOpened).toHaveLength(2);
    expect(refreshAccessToken).toHaveBeenCalledTimes(1);
  });

  test('is noticed at the next heartbeat', () => {
    start({accessToken: tokenEnding(70)});
    const [first] = openSources();
    contest().send('heartbeat', '');
    expect(first!.isOpen).toBe(true);
    jest.advanceTimersByTime(20_000);
    contest().send('heartbeat', '');
    expect(first!.isOpen).toBe(false);
  });
});

describe('streams that are refused although the clock says that their token holds', () => {
  const [first, second, third] = [1, 2, 3].map(hours => tokenEnding(hours * 3600)) as [
    string,
    string,
    string,
  ];
  const refuse = () => mockOpened.forEach(({isOpen, onerror}) => isOpen && onerror?.({status: 401}));
  const bearers = () => openSources().map(({options}) => options.bearerToken);

  test('have it renewed at once, and the next one as well when that has ended', async () => {
    const refreshAccessToken = jest.fn(async (token: string) => (token === first ? second : third));
    start({accessToken: first, refreshAccessToken: refreshAccessToken});
    for (const renewed of [second, third]) {
      refuse();
      await jest.advanceTimersByTimeAsync(0);
      expect(bearers()).toEqual([`Bearer ${renewed}`, `Bearer ${renewed}`]);
      openSources().forEach(({onopen}) => onopen?.());
    }
    expect(refreshAccessToken.mock.calls).toEqual([[first], [second]]);
  });

  test.each([
    ['can', second],
    ["can't", first],
  ])('ask for that once in many tries where it %s be renewed and they stay refused', async (_, next) => {
    const refreshAccessToken = jest.fn(async () => next);
    start({accessToken: first, refreshAccessToken: refreshAccessToken});
    const renewals: number[] = [];
    for (let tries = 0; tries < 20; tries += 1) {
      refuse();
      await untilTried();
      renewals.push(refreshAccessToken.mock.calls.length);
    }
    expect(renewals[0]).toBe(1);
    expect(renewals[6]).toBe(1);
    expect(renewals[19]).toBe(3);
  });

  test('are renewed once the player is back, if that was interrupted', async () => {
    const refreshAccessToken = jest.fn(async () => first);
    start({accessToken: first, refreshAccessToken: refreshAccessToken});
    refuse();
    client.handleAppStateChange('background');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(openSources()).toEqual([]);

    client.handleAppStateChange('active');
    refreshAccessToken.mockResolvedValue(second);
    refuse();
    await jest.advanceTimersByTimeAsync(0);
    expect(bearers()).toEqual([`Bearer ${second}`, `Bearer ${second}`]);
  });
});

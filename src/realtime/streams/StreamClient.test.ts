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

test('events reach screens parsed; one that is no JSON reaches nobody', () => {
  const [questions, contests] = [hear('questionUpdated'), hear('cbeContestUpdated')];
  start();
  contest().send('questionUpdated', '{"contestId":"c1"}');
  contest().send('questionUpdated', '{"contestId":');
  openSources()[1]!.send('cbeContestUpdated', '{"contestId":"c2"}');
  expect([questions, contests]).toEqual([[[{contestId: 'c1'}]], [[{contestId: 'c2'}]]]);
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

  client.handleAppStateChange('inactive');
  expect(openSources()).toHaveLength(2);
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
  const renewing = (renewed: string) => ({accessToken: tokenEnding(59), renewToken: async () => renewed});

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

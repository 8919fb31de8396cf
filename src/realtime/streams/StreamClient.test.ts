import {prepareBackend} from '@/testing/backend';
import type {StreamInputs} from './inputs';
import {StreamClient} from './StreamClient';

class MockSource {
  onerror?: (error: unknown) => void;
  isOpen = true;
  handlers = new Map<string, (event: {data: string}) => void>();

  constructor(
    readonly address: string,
    readonly options: {bearerToken: string; interests: string},
  ) {}

  addEventListener = (name: string, handler: (event: {data: string}) => void) =>
    void this.handlers.set(name, handler);
  removeEventListener = (name: string) => void this.handlers.delete(name);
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

const backend = prepareBackend();
let client: StreamClient;
const inputs: StreamInputs = {
  contestServiceUrl: '/contest',
  clientBackendUrl: '/backend',
  clientBackendInterests: ['b', 'a', 'b'],
};

beforeEach(() => {
  jest.useFakeTimers({doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask']});
  mockOpened.length = 0;
  client = new StreamClient();
});
afterEach(() => {
  client.stop();
  jest.useRealTimers();
});

function start(more: StreamInputs = {}) {
  const all = {...inputs, accessToken: tokenEnding(3600), ...more};
  client.update(all);
  client.start();
  return all;
}

test('the streams open with the first token, stay on it, and close with the listener', () => {
  const signedOut = start({accessToken: ''});
  expect(mockOpened).toEqual([]);

  client.update({...signedOut, accessToken: 'bearer one'});
  client.update({...signedOut, accessToken: 'two', clientBackendInterests: []});
  client.update({...signedOut, accessToken: 'two', contestInterests: undefined});
  expect(summary()).toEqual([
    ['/contest', 'bearer one', ''],
    ['/backend', 'bearer one', 'b,a'],
  ]);

  client.update({...signedOut, accessToken: 'two', contestInterests: ['x', 'y']});
  client.update({...signedOut, accessToken: 'three', contestInterests: ['x', 'y']});
  expect(summary()[0]).toEqual(['/contest', 'Bearer two', 'x,y']);
  client.update({...signedOut, accessToken: 'three', contestInterests: ['y', 'x']});
  expect(summary()[0]).toEqual(['/contest', 'Bearer three', 'y,x']);

  client.stop();
  jest.advanceTimersByTime(100_000);
  expect(openSources()).toEqual([]);
});

test('events reach their callbacks parsed; one that is no JSON reaches nobody', () => {
  const [onQuestionUpdated, onClientBackendContestUpdated] = [jest.fn(), jest.fn()];
  start({onQuestionUpdated, onClientBackendContestUpdated});

  contest().send('questionUpdated', '{"contestId":"c1"}');
  contest().send('questionUpdated', '{"contestId":');
  openSources()[1].send('cbeContestUpdated', '{"contestId":"c2"}');

  expect(onQuestionUpdated.mock.calls).toEqual([[{contestId: 'c1'}]]);
  expect(onClientBackendContestUpdated.mock.calls).toEqual([[{contestId: 'c2'}]]);
});

test('a contest stream that falls silent is connected again once', () => {
  const [onReconnect, onContestHeartbeat] = [jest.fn(), jest.fn()];
  start({onReconnect, onContestHeartbeat});

  contest().send('config', '[{"heartbeat": 10000}]');
  for (const nothing of ['{}', '[]', '[{"heartbeat": 0}]', 'null', '?']) contest().send('config', nothing);
  jest.advanceTimersByTime(31_999);
  expect(onReconnect).not.toHaveBeenCalled();

  contest().send('heartbeat', '');
  expect(onContestHeartbeat.mock.calls).toEqual([[]]);
  jest.advanceTimersByTime(11_999);
  expect(onReconnect).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(onReconnect.mock.calls).toEqual([
    ['contest', 43_999],
    ['clientBackend', 43_999],
  ]);

  jest.advanceTimersByTime(1_000_000);
  expect(mockOpened).toHaveLength(4);
  expect(openSources()).toHaveLength(2);
});

test('an error on one stream opens all of them again a moment later', async () => {
  const onConnectionFailed = jest.fn();
  const given = start({onConnectionFailed});
  const [, failing] = openSources();

  failing.onerror?.('gone');
  expect(onConnectionFailed).toHaveBeenCalledWith('gone', given, expect.anything());
  await jest.advanceTimersByTimeAsync(299);
  expect(mockOpened).toHaveLength(2);
  await jest.advanceTimersByTimeAsync(1);
  expect(mockOpened.map(({isOpen}) => isOpen)).toEqual([false, false, true, true]);
});

test('streams that fail one after the other are opened again once', async () => {
  start();
  const [first, second] = openSources();
  first.onerror?.('gone');
  await jest.advanceTimersByTimeAsync(100);
  second.onerror?.('gone');
  await jest.advanceTimersByTimeAsync(5000);
  expect(mockOpened.map(({isOpen}) => isOpen)).toEqual([false, false, true, true]);
});

test('in the background the streams are closed, and an earlier error opens none', async () => {
  const onReconnect = jest.fn();
  start({onReconnect});
  contest().onerror?.('gone');

  client.handleAppStateChange('inactive');
  expect(openSources()).toHaveLength(2);
  client.handleAppStateChange('background');
  await jest.advanceTimersByTimeAsync(5000);
  expect(openSources()).toEqual([]);

  client.handleAppStateChange('active');
  expect(openSources()).toHaveLength(2);
  expect(onReconnect).not.toHaveBeenCalled();
});

describe('a token in its last minute', () => {
  const session = {anonToken: 'visitor', refreshToken: 'Bearer refresh'};
  const refreshes = () => backend.control.seen('POST', '/api/v1/sessions');
  const untilAnswered = async () => {
    for (let turn = 0; turn < 200; turn++) await new Promise(setImmediate);
  };

  test.each([
    ['is renewed first', {status: 200, body: {accessToken: 'fresh'}}, 'Bearer fresh'],
    ['serves on when the answer has none', {status: 400, body: {}}, undefined],
    ['serves on when the server is gone', {drop: true}, undefined],
  ])('%s', async (_, answer, expected) => {
    backend.control.next('POST', '/api/v1/sessions', answer);
    const accessToken = tokenEnding(59);
    start({...session, accessToken, apiUrl: `${backend.url}/`});
    expect(mockOpened).toEqual([]);
    await untilAnswered();

    expect(contest().options.bearerToken).toBe(expected ?? `Bearer ${accessToken}`);
    expect(refreshes()).toHaveLength(1);
    expect(refreshes()[0].headers.authorization).toBe('Bearer visitor');
    expect(refreshes()[0].body).toEqual({
      authentication: {type: 'refresh', credentials: {refreshToken: 'refresh', accessToken}},
    });
  });

  test.each([
    ['the listener has gone', () => client.stop()],
    ['the client went to the background', () => client.handleAppStateChange('background')],
  ])('opens nothing when %s meanwhile', async (_, leave) => {
    backend.control.next('POST', '/api/v1/sessions', {status: 200, body: {accessToken: 'fresh'}});
    start({...session, accessToken: tokenEnding(59), apiUrl: backend.url});
    leave();
    await untilAnswered();
    expect(refreshes()).toHaveLength(1);
    expect(mockOpened).toEqual([]);
  });

  test('is left alone when another player has logged in meanwhile', async () => {
    backend.control.next('POST', '/api/v1/sessions', {
      status: 200,
      body: {accessToken: 'of the last player'},
    });
    const given = start({...session, accessToken: tokenEnding(59), apiUrl: backend.url});
    client.update({...given, accessToken: tokenEnding(3600)});
    await untilAnswered();
    expect(mockOpened.map(({options}) => options.bearerToken)).toEqual(
      Array(2).fill(`Bearer ${tokenEnding(3600)}`),
    );
  });

  test('is noticed at the next heartbeat', () => {
    start({accessToken: tokenEnding(70)});
    const [first] = openSources();
    contest().send('heartbeat', '');
    expect(first.isOpen).toBe(true);
    jest.advanceTimersByTime(20_000);
    contest().send('heartbeat', '');
    expect(first.isOpen).toBe(false);
  });
});

/*
 * Tests the random delay of `useSSEListener` and the connections that `SSEListener` opens. The
 * hook tests emit directly on `sseEventEmitter`, while the last test sends events through fake
 * stream sources, which are recorded in `mockSources`. That list isn't cleared between tests, so
 * the last test's exact comparison relies on no earlier test opening a stream. Time is faked, so
 * delays pass only when a test advances the timers.
 */
import {act, render, renderHook} from '@testing-library/react-native';
import {memo} from 'react';

import {configService} from '@/services/ConfigService';
import {resetAllStateAction, store} from '@/store';
import {setAnonToken, setTokens} from '@/store/authentication';

import {sseEventEmitter} from './emitters';
import {REALTIME_EVENTS} from './events';
import {SSEListener} from './SSEListener';
import {wrapper} from '@/testing/providers';
import {useSSEListener} from './useSSEListener';

/**
 * The `mock` prefix is required: Jest moves `jest.mock` calls above the other code and rejects
 * factories that use outside variables without it.
 */
const mockSources: {url: string; options: object; send: (name: string, data: string) => void}[] = [];
jest.mock('@/platform/eventStream', () => ({
  EventSourceUtil: {
    create(url: string, options: object) {
      const handlers = new Map<string, (event: {data: string}) => void>();
      const send = (name: string, data: string) => handlers.get(name)?.({data});
      if (url) mockSources.push({url, options, send});
      // Without a URL, this returns the falsy value itself, so `StreamClient` skips the stream.
      // `bind` is needed because `Map.prototype.set` fails when it is called without its map.
      return url && {addEventListener: handlers.set.bind(handlers)};
    },
    kill: jest.fn(),
  },
}));

const event = {contestId: 'c1'};

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('useSSEListener calls each handler after its own random delay, and never after unmounting', async () => {
  // The hook that mounts first receives the event first and draws 0.9, so it waits 0.9 × 500 = 450
  // ms. Later draws give 0.1, or 50 ms. That's why only `quick` has run at 449 ms.
  jest.spyOn(Math, 'random').mockReturnValueOnce(0.9).mockReturnValue(0.1);
  const calls: string[] = [];
  const {unmount} = renderHook(() =>
    useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, () => calls.push('slow')),
  );
  renderHook(() => useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, () => calls.push('quick')));

  sseEventEmitter.emit('contestUpdated', event);
  await jest.advanceTimersByTimeAsync(449);
  expect(calls).toEqual(['quick']);
  await jest.advanceTimersByTimeAsync(1);
  expect(calls).toEqual(['quick', 'slow']);

  // Both handlers now wait 50 ms. Unmounting after the event was emitted checks that a delay
  // already under way is dropped, not just that the listener is removed.
  sseEventEmitter.emit('contestUpdated', event);
  unmount();
  await jest.advanceTimersByTimeAsync(500);
  expect(calls).toEqual(['quick', 'slow', 'quick']);
});

test('useSSEListener passes a delayed event to the handler that was current when the event arrived', async () => {
  const [previousHandler, newHandler] = [jest.fn(), jest.fn()];
  const {rerender} = renderHook(
    ({handler}: {handler: jest.Mock}) => useSSEListener('questionDeleted', handler),
    {
      initialProps: {handler: previousHandler},
    },
  );
  sseEventEmitter.emit('questionDeleted', event);
  // The handler changes while the event is still waiting. Advancing by 500 ms covers the longest
  // possible delay, so `Math.random` needs no mock here.
  rerender({handler: newHandler});
  await jest.advanceTimersByTimeAsync(500);
  expect(previousHandler.mock.calls).toEqual([[event]]);
  expect(newHandler).not.toHaveBeenCalled();
});

test('useSSEListener calls the latest handler, even in a memoized component', async () => {
  const Row = memo(({onEvent}: {onEvent: jest.Mock}) => {
    useSSEListener('questionDeleted', onEvent);
    return null;
  });
  const [previousHandler, newHandler] = [jest.fn(), jest.fn()];
  const {rerender} = render(<Row onEvent={previousHandler} />);
  // Here the handler changes before the event, so the new one must get it.
  rerender(<Row onEvent={newHandler} />);
  sseEventEmitter.emit('questionDeleted', event);
  await jest.advanceTimersByTimeAsync(500);
  expect(previousHandler).not.toHaveBeenCalled();
  expect(newHandler.mock.calls).toEqual([[event]]);
});

test('the event streams open for signed-out users, and stay open after login', () => {
  const urls: Record<string, string> = {contestSSEUrl: '/contest', clientBackendSSEUrl: '/backend'};
  jest.spyOn(configService, 'getUrl').mockImplementation(type => urls[type]);
  store.dispatch(resetAllStateAction());
  store.dispatch(setAnonToken({anonToken: 'a.e30.c'}));
  const handler = jest.fn();
  sseEventEmitter.on('cbeContestUpdated', handler);
  sseEventEmitter.on('questionDeleted', handler);

  render(<SSEListener />, {wrapper});
  // Logging in after the streams have opened must not reopen them. A reconnect would add further
  // entries to `mockSources` and break the exact comparison below.
  act(() => void store.dispatch(setTokens({accessToken: 'x.e30.z', refreshToken: 'refresh'})));
  // Index 0 is the contest stream and 1 the client backend, because `StreamClient` opens them in
  // that order.
  mockSources[1]!.send('cbeContestUpdated', JSON.stringify(event));
  mockSources[0]!.send('questionDeleted', JSON.stringify(event));

  expect(mockSources.map(({url, options}) => [url, options])).toEqual([
    ['/contest', {bearerToken: 'Bearer a.e30.c', interests: ''}],
    ['/backend', {bearerToken: 'Bearer a.e30.c', interests: 'contestUpdates'}],
  ]);
  expect(handler.mock.calls).toEqual([[event], [event]]);
});

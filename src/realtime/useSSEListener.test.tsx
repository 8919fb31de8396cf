import {act, render, renderHook} from '@testing-library/react-native';

import {configService} from '@/services/ConfigService';
import {resetAllStateAction, store} from '@/store';
import {setAnonToken, setTokens} from '@/store/authentication';

import {sseEventEmitter} from './emitters';
import {REALTIME_EVENTS} from './events';
import {SSEListener} from './SSEListener';
import {wrapper} from '@/testing/providers';
import {useSSEListener} from './useSSEListener';

const mockOpened: {address: string; options: object; send: (name: string, data: string) => void}[] = [];
jest.mock('@/platform/eventStream', () => ({
  EventSourceUtil: {
    create(address: string, options: object) {
      const handlers = new Map<string, (event: {data: string}) => void>();
      const send = (name: string, data: string) => handlers.get(name)?.({data});
      if (address) mockOpened.push({address, options, send});
      return address && {addEventListener: handlers.set.bind(handlers)};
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

test('each subscriber hears an event after a delay of its own, until it is unmounted', async () => {
  jest.spyOn(Math, 'random').mockReturnValueOnce(0.9).mockReturnValue(0.1);
  const heard: string[] = [];
  const {unmount} = renderHook(() =>
    useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, () => heard.push('slow')),
  );
  renderHook(() => useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, () => heard.push('quick')));

  sseEventEmitter.emit('contestUpdated', event);
  await jest.advanceTimersByTimeAsync(449);
  expect(heard).toEqual(['quick']);
  await jest.advanceTimersByTimeAsync(1);
  expect(heard).toEqual(['quick', 'slow']);

  sseEventEmitter.emit('contestUpdated', event);
  unmount();
  await jest.advanceTimersByTimeAsync(500);
  expect(heard).toEqual(['quick', 'slow', 'quick']);
});

test('an event on its way reaches the handler that was there when it came', async () => {
  const [before, after] = [jest.fn(), jest.fn()];
  const {rerender} = renderHook(
    ({handler}: {handler: jest.Mock}) => useSSEListener('questionDeleted', handler),
    {
      initialProps: {handler: before},
    },
  );
  sseEventEmitter.emit('questionDeleted', event);
  rerender({handler: after});
  await jest.advanceTimersByTimeAsync(500);
  expect(before.mock.calls).toEqual([[event]]);
  expect(after).not.toHaveBeenCalled();
});

test('visitors hear the live events too, and a log-in keeps their streams', () => {
  const urls: Record<string, string> = {contestSSEUrl: '/contest', clientBackendSSEUrl: '/backend'};
  jest.spyOn(configService, 'getUrl').mockImplementation(type => urls[type]);
  store.dispatch(resetAllStateAction());
  store.dispatch(setAnonToken({anonToken: 'a.e30.c'}));
  const heard = jest.fn();
  sseEventEmitter.on('cbeContestUpdated', heard);
  sseEventEmitter.on('questionDeleted', heard);

  render(<SSEListener />, {wrapper});
  act(() => void store.dispatch(setTokens({accessToken: 'x.e30.z', refreshToken: 'refresh'})));
  mockOpened[1]!.send('cbeContestUpdated', JSON.stringify(event));
  mockOpened[0]!.send('questionDeleted', JSON.stringify(event));

  expect(mockOpened.map(({address, options}) => [address, options])).toEqual([
    ['/contest', {bearerToken: 'Bearer a.e30.c', interests: ''}],
    ['/backend', {bearerToken: 'Bearer a.e30.c', interests: 'contestUpdates'}],
  ]);
  expect(heard.mock.calls).toEqual([[event], [event]]);
});

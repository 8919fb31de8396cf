import {act, renderHook} from '@testing-library/react-native';

import {clientBackendService} from '@/services/ClientBackendService';
import type {ContestEntry, RecentSpin} from '@/services/records';
import {store} from '@/store';
import {wrapper} from '@/testing/providers';
import {PlayerChangedError} from '@/utils';

import {useFetchCommunity} from './useFetchCommunity';

jest.useFakeTimers();
const getWins = jest.spyOn(clientBackendService, 'getRecentWins');
const getSpins = jest.spyOn(clientBackendService, 'getRecentSpins');

const minutes = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 60_000));
async function mount() {
  const screen = renderHook(useFetchCommunity, {wrapper});
  await minutes(0);
  return screen;
}
const loads = () => [getWins, getSpins].map(({mock}) => mock.calls.length);
const spins = [{_id: 's1'}] as RecentSpin[];
const contest = {contestId: 'whirlo', title: 'Whirlo', maxMultiplier: 500};

test('the lists come once, then a quarter of an hour after they last did, however the screen comes and goes', async () => {
  getWins.mockRejectedValueOnce(new PlayerChangedError()).mockResolvedValue({entries: []});
  getSpins.mockResolvedValue({entries: spins, contest});
  const visitor = await mount();
  expect(visitor.result.current.finishedInitialLoading).toBe(false);
  visitor.unmount();

  const player = await mount();
  expect(player.result.current).toMatchObject({finishedInitialLoading: true, isLoading: false});
  expect(loads()).toEqual([2, 2]);
  await minutes(14);
  expect(loads()).toEqual([2, 2]);
  await minutes(2);
  expect(loads()).toEqual([3, 3]);
  await minutes(7);
  await act(() => player.result.current.fetchCommunity());
  await minutes(14);
  expect(loads()).toEqual([4, 4]);
  player.unmount();

  await minutes(20);
  expect(loads()).toEqual([4, 4]);
  (await mount()).unmount();
  expect(loads()).toEqual([5, 5]);
  await minutes(5);
  const later = await mount();
  await minutes(9);
  expect(loads()).toEqual([5, 5]);
  await minutes(2);
  expect(loads()).toEqual([6, 6]);

  // A phone's timers stand still while it sleeps.
  jest.setSystemTime(Date.now() + 8 * 60 * 60_000);
  await act(async () => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(loads()).toEqual([7, 7]);
  later.unmount();

  jest.setSystemTime(Date.now() - 60 * 60_000);
  (await mount()).unmount();
  expect(loads()).toEqual([8, 8]);
});

test('a list that fails stays, one that is missing is empty', async () => {
  expect(store.getState().community).toMatchObject({recentSpinsEntries: spins, recentSpinsContest: contest});
  getSpins.mockRejectedValueOnce(new Error('down'));
  const {result} = await mount();
  const refresh = () => act(() => result.current.fetchCommunity());
  await refresh();
  expect(store.getState().community).toMatchObject({recentSpinsEntries: spins, recentSpinsContest: contest});
  getSpins.mockResolvedValueOnce({} as Awaited<ReturnType<typeof clientBackendService.getRecentSpins>>);
  await refresh();
  expect(store.getState().community).toMatchObject({recentSpinsEntries: [], recentSpinsContest: null});
});

test('lists that come after newer ones are old', async () => {
  const {result} = await mount();
  const wins = (_id: string) => ({entries: [{_id} as ContestEntry]});
  const late = <Reply,>(reply: Reply) => new Promise<Reply>(resolve => setTimeout(resolve, 20_000, reply));
  getWins.mockReturnValueOnce(late(wins('old'))).mockResolvedValueOnce(wins('new'));
  getSpins.mockReturnValueOnce(late({entries: [], contest})).mockResolvedValueOnce({entries: spins, contest});
  await act(async () => void result.current.fetchCommunity());
  await act(() => result.current.fetchCommunity());
  await minutes(1);
  expect(store.getState().community).toMatchObject({
    recentWinsEntries: [{_id: 'new'}],
    recentSpinsEntries: spins,
  });
});

/*
 * Tests when the community lists are requested and what the store holds afterwards, with fake
 * timers and mocked requests. The tests share the store, the mocks and the clock, so they depend
 * on their order: the second one starts with the data that the first one stored. Request counts
 * are compared as pairs, wins first and spins second.
 */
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

const advanceMinutes = (count: number) => act(() => jest.advanceTimersByTimeAsync(count * 60_000));
async function mount() {
  const screen = renderHook(useFetchCommunity, {wrapper});
  // Advancing by zero minutes lets the promises of the requests sent on mounting settle before the
  // test goes on.
  await advanceMinutes(0);
  return screen;
}
const countRequests = () => [getWins, getSpins].map(({mock}) => mock.calls.length);
const spins = [{_id: 's1'}] as RecentSpin[];
const contest = {contestId: 'whirlo', title: 'Whirlo', maxMultiplier: 500};

test('useFetchCommunity refetches the lists 15 minutes after the last fetch, even if the screen remounts', async () => {
  // Only the first request for wins fails. As the player changed, the fetch isn't recorded as an
  // update, which is why the second screen fetches again at once.
  getWins.mockRejectedValueOnce(new PlayerChangedError()).mockResolvedValue({entries: []});
  getSpins.mockResolvedValue({entries: spins, contest});
  const firstScreen = await mount();
  expect(firstScreen.result.current.finishedInitialLoading).toBe(false);
  firstScreen.unmount();

  const secondScreen = await mount();
  expect(secondScreen.result.current).toMatchObject({finishedInitialLoading: true, isLoading: false});
  expect(countRequests()).toEqual([2, 2]);
  await advanceMinutes(14);
  expect(countRequests()).toEqual([2, 2]);
  // Now 16 minutes after the fetch on mounting, so the refetch that was due after 15 has run.
  await advanceMinutes(2);
  expect(countRequests()).toEqual([3, 3]);
  await advanceMinutes(7);
  // This manual fetch at minute 23 restarts the interval. The automatic one at minute 15 would
  // have been followed by another at 30, but at minute 37 nothing new has been sent.
  await act(() => secondScreen.result.current.fetchCommunity());
  await advanceMinutes(14);
  expect(countRequests()).toEqual([4, 4]);
  secondScreen.unmount();

  // An unmounted screen sends nothing, however old the data gets. The next mount fetches at once,
  // because the interval has long passed.
  await advanceMinutes(20);
  expect(countRequests()).toEqual([4, 4]);
  (await mount()).unmount();
  expect(countRequests()).toEqual([5, 5]);
  await advanceMinutes(5);
  // Mounted 5 minutes after the last fetch, so it waits for the remaining 10: no request after 9
  // more minutes, but one after 11.
  const thirdScreen = await mount();
  await advanceMinutes(9);
  expect(countRequests()).toEqual([5, 5]);
  await advanceMinutes(2);
  expect(countRequests()).toEqual([6, 6]);

  // Timers don't run while the device sleeps.
  jest.setSystemTime(Date.now() + 8 * 60 * 60_000);
  // Setting the system time fires no timers, so the refetch has to come from the app's return to
  // the foreground.
  await act(async () => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(countRequests()).toEqual([7, 7]);
  thirdScreen.unmount();

  // The last update now lies an hour in the future, which is more than the interval of 15 minutes.
  // The hook takes this as a clock that was set back and fetches at once.
  jest.setSystemTime(Date.now() - 60 * 60_000);
  (await mount()).unmount();
  expect(countRequests()).toEqual([8, 8]);
});

test('useFetchCommunity keeps a list if its request fails, and clears it if the response contains no list', async () => {
  expect(store.getState().community).toMatchObject({recentSpinsEntries: spins, recentSpinsContest: contest});
  // The last fetch is recent, so mounting sends no request, and this single rejection is left for
  // the explicit refresh.
  getSpins.mockRejectedValueOnce(new Error('down'));
  const {result} = await mount();
  const refresh = () => act(() => result.current.fetchCommunity());
  await refresh();
  expect(store.getState().community).toMatchObject({recentSpinsEntries: spins, recentSpinsContest: contest});
  getSpins.mockResolvedValueOnce({} as Awaited<ReturnType<typeof clientBackendService.getRecentSpins>>);
  await refresh();
  expect(store.getState().community).toMatchObject({recentSpinsEntries: [], recentSpinsContest: null});
});

test('useFetchCommunity ignores responses that arrive after newer ones', async () => {
  const {result} = await mount();
  const wins = (_id: string) => ({entries: [{_id} as ContestEntry]});
  const delay = <Result,>(response: Result) =>
    new Promise<Result>(resolve => setTimeout(resolve, 20_000, response));
  getWins.mockReturnValueOnce(delay(wins('old'))).mockResolvedValueOnce(wins('new'));
  getSpins
    .mockReturnValueOnce(delay({entries: [], contest}))
    .mockResolvedValueOnce({entries: spins, contest});
  // Not awaited, because the old responses arrive only after 20 seconds of fake time. The second
  // fetch finishes first, and the minute that follows delivers the old ones, which must not
  // replace the new lists.
  await act(async () => void result.current.fetchCommunity());
  await act(() => result.current.fetchCommunity());
  await advanceMinutes(1);
  expect(store.getState().community).toMatchObject({
    recentWinsEntries: [{_id: 'new'}],
    recentSpinsEntries: spins,
  });
});

/*
 * Checks the lobby's hooks without rendering its screens: loading, prefetching, refetching after
 * events, and opening a contest. The loading tests call the hooks' functions, then compare the
 * Redux state or count the requests that reached the test backend. The tap tests replace the
 * navigation calls and compare which of them were made. Many expected counts build on the requests
 * made earlier in the same test, so the order of the steps matters.
 */
import {act, renderHook, waitFor} from '@testing-library/react-native';

import {NAVIGATION_ROOTS} from '@/constants/screens';
import {useFetchUser} from '@/operations';
import {navigation} from '@/platform/navigation';
import {firebaseEventEmitter, internalEventEmitter, REALTIME_EVENTS, sseEventEmitter} from '@/realtime';
import {useGetRewards} from '@/screens/promotions/useGetRewards';
import type {LobbyContest} from '@/services/records';
import {store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {useFetchLobbyData} from './useFetchLobbyData';
import {useGetLevels} from './useGetLevels';
import {pickEmLobbyPrefetch, useGetPickEmLobby} from './useGetPickEmLobby';
import {useGoToContest} from './useGoToContest';

const backend = prepareBackend();
const longTimeout = {timeout: 5000};

describe('the lobbies', () => {
  const contestsPath = '/api/v1/lobby/contests';
  const pickEmPath = '/api/v1/lobby/pickEm';
  // Returns the counts as a pair, contests first and pick'em second, so `[2, 1]` means two contest
  // requests and one pick'em request.
  const getRequestCounts = () =>
    [contestsPath, pickEmPath].map(path => backend.control.getRequests('GET', path).length);

  const useLobbies = () => {
    const {fetchContestsLobby} = useFetchLobbyData();
    const {fetchPickEmLobby} = useGetPickEmLobby();
    return {fetchContestsLobby, fetchPickEmLobby};
  };

  test('keep their contests if a request fails, and remove them if a response has none', async () => {
    const {result} = renderHook(useLobbies, {wrapper});
    const load = () =>
      act(() => Promise.all([result.current.fetchContestsLobby(), result.current.fetchPickEmLobby()]));

    // Both functions resolve with an `error` field instead of throwing, which lets one
    // `Promise.all` collect both results.
    expect(await load()).toEqual([{error: null}, {error: null}]);
    // Redux state is replaced and not mutated, so this reference still holds the loaded data after
    // the failed requests below.
    const {lobby} = store.getState();
    expect(lobby.contests.length).toBeGreaterThan(2);
    expect(lobby.pickEmLobby?.contestId).toBeTruthy();

    backend.control.mockNextResponse('GET', contestsPath, {status: 500});
    backend.control.mockNextResponse('GET', pickEmPath, {status: 500});
    expect(await load()).toEqual([{error: expect.any(Error)}, {error: expect.any(Error)}]);
    expect(store.getState().lobby).toEqual(lobby);

    // Duplicate contests are removed, because lists would show an empty row for them.
    const [firstContest, secondContest] = lobby.contests as [LobbyContest, LobbyContest];
    // Puts the same contests into the flat list and into both sections, so that one response
    // checks the removal of duplicates in each place.
    const createLobby = (...listedContests: LobbyContest[]) => ({
      contests: listedContests,
      sections: ['dfs', 'freeToPlay'].map(type => ({type, contests: listedContests})),
    });
    // The response lists first, second, first. The store must end up with first, second, in that
    // order.
    backend.control.mockNextResponse('GET', contestsPath, {
      change: createLobby(firstContest, secondContest, firstContest),
    });
    await load();
    expect(store.getState().lobby).toMatchObject(createLobby(firstContest, secondContest));

    // An empty body is a successful answer without contests. Unlike the failures above, it must
    // clear the old data.
    backend.control.mockNextResponse('GET', contestsPath, {status: 200, body: {}});
    backend.control.mockNextResponse('GET', pickEmPath, {status: 200, body: {}});
    await load();
    // `toEqual` ignores undefined properties, so `pickEmLobby` may be either undefined or absent.
    expect(store.getState().lobby).toEqual({contests: [], heroes: [], sections: []});
  });

  // The prefetch itself is request 1. If it succeeds, the first fetch waits for it and adds
  // nothing, and the second fetch sends request 2. If it fails, the first fetch has to send
  // request 2 and the second sends request 3.
  test.each([
    ['success', {delay: 100}, [1, 2]],
    ['failure', {status: 500}, [2, 3]],
  ])(
    'use prefetched data for the first fetch, unless the prefetch failed (prefetch: %s)',
    async (_, response, requestCounts) => {
      const {result} = renderHook(useLobbies, {wrapper});
      backend.control.mockNextResponse('GET', pickEmPath, response);
      pickEmLobbyPrefetch.start();
      for (const count of requestCounts) {
        expect(await act(() => result.current.fetchPickEmLobby())).toEqual({error: null});
        expect(getRequestCounts()).toEqual([0, count]);
      }
    },
  );

  test('ignore a prefetch for other contest statuses', async () => {
    const {result} = renderHook(
      () => [useGetPickEmLobby({contestStatuses: ['closed']}), useGetPickEmLobby()],
      {
        wrapper,
      },
    );
    // The prefetch covers the default statuses only. The total of 2 is the prefetch plus the
    // request for closed contests, because the default fetch uses the prefetched data.
    pickEmLobbyPrefetch.start();
    for (const {fetchPickEmLobby} of result.current) await act(() => fetchPickEmLobby());
    expect(getRequestCounts()).toEqual([0, 2]);
  });

  test('and the loyalty levels ignore stale responses', async () => {
    const useLoads = () => ({...useLobbies(), ...useGetLevels()});
    const {result} = renderHook(useLoads, {wrapper});
    const load = () =>
      Promise.all([
        result.current.fetchContestsLobby(),
        result.current.fetchPickEmLobby(),
        result.current.getLevels(),
      ]);
    await backend.logIn('ann');
    // Queues one empty, slow response per path. The first of the two loads below receives them,
    // and the second gets the normal data sooner.
    for (const path of [contestsPath, pickEmPath, '/api/v1/loyalty/levels/user/:userId']) {
      backend.control.mockNextResponse('GET', path, {status: 200, body: {}, delay: 600});
    }
    // The empty responses arrive last, after 600 ms. If they were stored, they would wipe the
    // newer data and the checks below would fail.
    await act(() => Promise.all([load(), load()]));
    const {lobby, loyalty} = store.getState();
    expect(lobby.contests).not.toEqual([]);
    expect(lobby.pickEmLobby).toBeDefined();
    expect(loyalty.global).toBeDefined();
  });

  test('are refetched once for several events, but not for a new level without contest rewards', async () => {
    const {unmount} = renderHook(useLobbies, {wrapper});
    firebaseEventEmitter.emit('loyaltyUserChanged', {earnedContestRewards: false});
    // `waitFor` would pass at once on counts that are already zero, so the test waits a fixed time
    // to show that no request follows.
    await new Promise(resolve => setTimeout(resolve, 700));
    expect(getRequestCounts()).toEqual([0, 0]);

    // Contest rewards affect only the contest lobby here, so the pick'em count stays at 0.
    firebaseEventEmitter.emit('loyaltyUserChanged', {earnedContestRewards: true});
    await waitFor(() => expect(getRequestCounts()).toEqual([1, 0]), longTimeout);

    // Two events in a row add one request per lobby, from `[1, 0]` to `[2, 1]`.
    firebaseEventEmitter.emit('contestPromotionsUpdated', {});
    firebaseEventEmitter.emit('contestPromotionsUpdated', {});
    await waitFor(() => expect(getRequestCounts()).toEqual([2, 1]), longTimeout);

    // Drops the next request of each lobby. The event then leads to a failed request and a retry
    // on both paths, from `[2, 1]` to `[4, 3]`.
    for (const path of [contestsPath, pickEmPath])
      backend.control.mockNextResponse('GET', path, {drop: true});
    sseEventEmitter.emit(REALTIME_EVENTS.CONTEST_UPDATED, {contestId: 'c1'});
    // The server doesn't repeat events, so failed refetches are retried.
    await waitFor(() => expect(getRequestCounts()).toEqual([4, 3]), longTimeout);

    // Unmounting directly after the event must cancel the refetch that it would have caused, so
    // the counts stay the same.
    internalEventEmitter.emit('deviceLocationChanged', {country: 'US', region: 'NJ', timestamp: ''});
    unmount();
    await new Promise(resolve => setTimeout(resolve, 700));
    expect(getRequestCounts()).toEqual([4, 3]);
  });
});

test('refetching unchanged data does not re-render the tabs', async () => {
  await backend.logIn('ann');
  let renderCount = 0;
  // Counts its own renders, so any state change that reaches one of these hooks shows up in
  // `renderCount`.
  const useTabOperations = () => {
    renderCount += 1;
    return [useFetchUser().fetchUser, useGetRewards().getRewards, useFetchLobbyData().fetchContestsLobby];
  };
  const {result} = renderHook(useTabOperations, {wrapper});
  const fetchAll = () => act(() => Promise.all(result.current.map(fetchData => fetchData())));
  // The first round may re-render, because it fills the store. Only the second round, which brings
  // equal data, must leave the count alone.
  await fetchAll();
  const previousRenderCount = renderCount;
  await fetchAll();
  expect(renderCount).toBe(previousRenderCount);
});

describe('tapping a contest', () => {
  // The spies replace the real navigation calls, so nothing opens and the calls can be read
  // afterwards.
  const push = jest.spyOn(navigation, 'push').mockResolvedValue();
  const mergeOptions = jest.spyOn(navigation, 'mergeOptions').mockReturnValue();
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();

  // Turns the calls into short strings, grouped by kind and not by time. Modal calls are added as
  // they are, so an unexpected modal makes the comparison fail.
  const getEffects = () => [
    ...push.mock.calls.map(([id, {name}]) => `pushes ${name} onto ${id}`),
    ...mergeOptions.mock.calls.map(
      ([id, {bottomTabs}]) => `selects tab ${bottomTabs?.currentTabIndex} on ${id}`,
    ),
    ...showOverlay.mock.calls.map(([{inputs}]) => `shows ${Object(inputs).i18nKey}`),
    ...showModal.mock.calls,
  ];

  const tapContest = async (type: string, renderType: string) => {
    // Clears the recorded calls but keeps the replaced implementations, so a test can tap twice
    // and see only the latest effects.
    jest.clearAllMocks();
    await backend.runHook(
      () => useGoToContest({componentId: NAVIGATION_ROOTS.MORE_GAMES}),
      goToContest => goToContest({_id: 'c1', type, renderType, title: 'Game'}),
    );
    return getEffects();
  };
  const lobbyId = NAVIGATION_ROOTS.MORE_GAMES;

  // For `squad` the type alone decides, even with the render type `gameScore`. For `pickEm` and
  // `multiLine` the render type chooses the target, and `multiLine` with its own render type
  // switches to the first tab instead of pushing a screen. Unknown combinations show a message.
  test.each([
    ['squad', 'gameScore', `pushes @squad/contest onto ${lobbyId}`],
    ['pickEm', 'gameScore', `pushes @gameScore/contest onto ${lobbyId}`],
    ['pickEm', 'multiSport', `pushes @multiSport/contest onto ${lobbyId}`],
    ['multiLine', 'wheels', `pushes @wheels/multiLinePickSelection onto ${lobbyId}`],
    ['multiLine', 'multiLine', `selects tab 0 on ${lobbyId}`],
    ['evergreen', 'evergreen', 'shows lobby.invalidContest'],
    ['multiLine', 'newGame', 'shows lobby.invalidContest'],
  ])('of the type %s with the render type %s %s', async (type, renderType, effect) => {
    await backend.logIn('ann');
    expect(await tapContest(type, renderType)).toEqual([effect]);
  });

  test('opens paid contests for signed-out users, but no free contests', async () => {
    // An empty list means no push, tab change, overlay or modal.
    expect(await tapContest('pickEm', 'gameScore')).toEqual([]);
    expect(await tapContest('squad', 'squad')).toEqual([`pushes @squad/contest onto ${lobbyId}`]);
  });
});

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
const patiently = {timeout: 5000};

describe('lobbies', () => {
  const contests = '/api/v1/lobby/contests';
  const pickEm = '/api/v1/lobby/pickEm';
  const asked = () => [contests, pickEm].map(path => backend.control.getRequests('GET', path).length);

  const useLobbies = () => {
    const {fetchContestsLobby} = useFetchLobbyData();
    const {fetchPickEmLobby} = useGetPickEmLobby();
    return {fetchContestsLobby, fetchPickEmLobby};
  };

  test('keep what they had when a request fails, and hold nothing that a reply leaves out', async () => {
    const {result} = renderHook(useLobbies, {wrapper});
    const load = () =>
      act(() => Promise.all([result.current.fetchContestsLobby(), result.current.fetchPickEmLobby()]));

    expect(await load()).toEqual([{error: null}, {error: null}]);
    const {lobby} = store.getState();
    expect(lobby.contests.length).toBeGreaterThan(2);
    expect(lobby.pickEmLobby?.contestId).toBeTruthy();

    backend.control.mockNextResponse('GET', contests, {status: 500});
    backend.control.mockNextResponse('GET', pickEm, {status: 500});
    expect(await load()).toEqual([{error: expect.any(Error)}, {error: expect.any(Error)}]);
    expect(store.getState().lobby).toEqual(lobby);

    // Lists leave an empty row for what comes twice.
    const [one, other] = lobby.contests as [LobbyContest, LobbyContest];
    const listing = (...listed: LobbyContest[]) => ({
      contests: listed,
      sections: ['dfs', 'freeToPlay'].map(type => ({type, contests: listed})),
    });
    backend.control.mockNextResponse('GET', contests, {change: listing(one, other, one)});
    await load();
    expect(store.getState().lobby).toMatchObject(listing(one, other));

    backend.control.mockNextResponse('GET', contests, {status: 200, body: {}});
    backend.control.mockNextResponse('GET', pickEm, {status: 200, body: {}});
    await load();
    expect(store.getState().lobby).toEqual({contests: [], heroes: [], sections: []});
  });

  test.each([
    ['is used once', {delay: 100}, [1, 2]],
    ['that says nothing is asked for again', {status: 500}, [2, 3]],
  ])('an early reply %s', async (_, answer, counts) => {
    const {result} = renderHook(useLobbies, {wrapper});
    backend.control.mockNextResponse('GET', pickEm, answer);
    pickEmLobbyPrefetch.start();
    for (const count of counts) {
      expect(await act(() => result.current.fetchPickEmLobby())).toEqual({error: null});
      expect(asked()).toEqual([0, count]);
    }
  });

  test('an early reply is left to those who ask for the same contests', async () => {
    const {result} = renderHook(
      () => [useGetPickEmLobby({contestStatuses: ['closed']}), useGetPickEmLobby()],
      {
        wrapper,
      },
    );
    pickEmLobbyPrefetch.start();
    for (const {fetchPickEmLobby} of result.current) await act(() => fetchPickEmLobby());
    expect(asked()).toEqual([0, 2]);
  });

  test('are not replaced by an older reply that comes later, and neither are levels', async () => {
    const useLoads = () => ({...useLobbies(), ...useGetLevels()});
    const {result} = renderHook(useLoads, {wrapper});
    const load = () =>
      Promise.all([
        result.current.fetchContestsLobby(),
        result.current.fetchPickEmLobby(),
        result.current.getLevels(),
      ]);
    await backend.logIn('ann');
    for (const path of [contests, pickEm, '/api/v1/loyalty/levels/user/:userId']) {
      backend.control.mockNextResponse('GET', path, {status: 200, body: {}, delay: 600});
    }
    await act(() => Promise.all([load(), load()]));
    const {lobby, loyalty} = store.getState();
    expect(lobby.contests).not.toEqual([]);
    expect(lobby.pickEmLobby).toBeDefined();
    expect(loyalty.global).toBeDefined();
  });

  test('load once after a burst of news, and not for levels that bring no contest rewards', async () => {
    const {unmount} = renderHook(useLobbies, {wrapper});
    firebaseEventEmitter.emit('loyaltyUserChanged', {earnedContestRewards: false});
    await new Promise(resolve => setTimeout(resolve, 700));
    expect(asked()).toEqual([0, 0]);

    firebaseEventEmitter.emit('loyaltyUserChanged', {earnedContestRewards: true});
    await waitFor(() => expect(asked()).toEqual([1, 0]), patiently);

    firebaseEventEmitter.emit('contestPromotionsUpdated', {});
    firebaseEventEmitter.emit('contestPromotionsUpdated', {});
    await waitFor(() => expect(asked()).toEqual([2, 1]), patiently);

    for (const path of [contests, pickEm]) backend.control.mockNextResponse('GET', path, {drop: true});
    sseEventEmitter.emit(REALTIME_EVENTS.CONTEST_UPDATED, {contestId: 'c1'});
    // Nobody would tell the same news twice.
    await waitFor(() => expect(asked()).toEqual([4, 3]), patiently);

    internalEventEmitter.emit('deviceLocationChanged', {country: 'US', region: 'NJ', timestamp: ''});
    unmount();
    await new Promise(resolve => setTimeout(resolve, 700));
    expect(asked()).toEqual([4, 3]);
  });
});

test('what is read again without a change draws none of the tabs anew', async () => {
  await backend.logIn('ann');
  let drawings = 0;
  const useTabs = () => {
    drawings += 1;
    return [useFetchUser().fetchUser, useGetRewards().getRewards, useFetchLobbyData().fetchContestsLobby];
  };
  const {result} = renderHook(useTabs, {wrapper});
  const read = () => act(() => Promise.all(result.current.map(ask => ask())));
  await read();
  const before = drawings;
  await read();
  expect(drawings).toBe(before);
});

describe('a tap on a contest', () => {
  const push = jest.spyOn(navigation, 'push').mockResolvedValue();
  const mergeOptions = jest.spyOn(navigation, 'mergeOptions').mockReturnValue();
  const showOverlay = jest.spyOn(navigation, 'showOverlay').mockResolvedValue('');
  const showModal = jest.spyOn(navigation, 'showModal').mockResolvedValue();

  const effects = () => [
    ...push.mock.calls.map(([id, {name}]) => `${id} ${name}`),
    ...mergeOptions.mock.calls.map(([id, {bottomTabs}]) => `${id} tab ${bottomTabs?.currentTabIndex}`),
    ...showOverlay.mock.calls.map(([{inputs}]) => Object(inputs).i18nKey),
    ...showModal.mock.calls,
  ];

  const tap = async (type: string, renderType: string) => {
    jest.clearAllMocks();
    await backend.runHook(
      () => useGoToContest({componentId: NAVIGATION_ROOTS.MORE_GAMES}),
      goToContest => goToContest({_id: 'c1', type, renderType, title: 'Game'}),
    );
    return effects();
  };
  const lobby = NAVIGATION_ROOTS.MORE_GAMES;

  test.each([
    ['squad', 'gameScore', `${lobby} @squad/contest`],
    ['pickEm', 'gameScore', `${lobby} @gameScore/contest`],
    ['pickEm', 'multiSport', `${lobby} @multiSport/contest`],
    ['multiLine', 'wheels', `${lobby} @wheels/multiLinePickSelection`],
    ['multiLine', 'multiLine', `${lobby} tab 0`],
    ['evergreen', 'evergreen', 'lobby.invalidContest'],
    ['multiLine', 'newGame', 'lobby.invalidContest'],
  ])('of type %s that is shown as %s leads to %s', async (type, renderType, effect) => {
    await backend.logIn('ann');
    expect(await tap(type, renderType)).toEqual([effect]);
  });

  test('that is free leads visitors nowhere, others do', async () => {
    expect(await tap('pickEm', 'gameScore')).toEqual([]);
    expect(await tap('squad', 'squad')).toEqual([`${lobby} @squad/contest`]);
  });
});

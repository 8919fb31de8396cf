import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_ROOTS, NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {sseEventEmitter} from '@/realtime';
import {getSignedInUserId, store} from '@/store';
import {setEntry} from '@/store/entries';
import {setIsLoadingGlobal, triggerRefreshHistory} from '@/store/ui';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

import {useFetchEntries} from './useFetchEntries';

import type {Entry} from '../../../sandbox/world/entries';

const {MY_CONTESTS} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo'});
const mergeOptions = jest.spyOn(navigation, 'mergeOptions');

const historyRoute = '/api/v1/entries/user/:userId/history';
const pagesAsked = () => backend.control.getRequests('GET', historyRoute).map(({query}) => query.page);
const badge = () =>
  mergeOptions.mock.calls.findLast(([id]) => id === NAVIGATION_ROOTS.MY_CONTESTS)?.[1].bottomTab?.badge;

async function open() {
  await renderScreen({name: MY_CONTESTS.HOME});
  await act(async () => void store.dispatch(setIsLoadingGlobal({isLoading: false})));
}

test('entries that could not be loaded are not called missing', async () => {
  await open();
  expect(screen.queryByText('No Open Entries')).toBeNull();
  await press('TRY AGAIN');
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
});

test('a server that writes null for no entries has told that there are none', async () => {
  await open();
  backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', {change: {entries: null}});
  await press('TRY AGAIN');
  expect(await screen.findByText('No Open Entries')).toBeOnTheScreen();
});

test("an entry that can't be drawn says so in its place, and the others stay", async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // The engine reports what was caught.
  await backend.runHook(useFetchEntries, ({fetchEntries}) => fetchEntries({}));
  const [entry] = Object.values(store.getState().entries);
  const broken = {...entry!, header: undefined as never};
  store.dispatch(setEntry({entry: broken}));
  await open();
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();

  await act(async () => void store.dispatch(setEntry({entry: entry!})));
  expect(screen.queryByText('Something went wrong')).toBeNull();
});

test('the open entries are those of the store, and the tab counts the ones being played', async () => {
  await backend.runHook(useFetchEntries, ({fetchEntries}) => fetchEntries({}));
  await open();
  const stored = Object.values(store.getState().entries);
  const active = stored.filter(({status}) => status === 'active');
  expect(active.length).toBeGreaterThan(0);
  expect(badge()).toBe(String(active.length));
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);

  await act(async () => {
    for (const entry of stored) store.dispatch(setEntry({entry: {...entry, status: 'closed'}}));
  });
  expect(badge()).toBe('');
  expect(await screen.findByText('No Open Entries')).toBeOnTheScreen();
});

test('the history goes on page by page, of which none is lost when an entry has settled', async () => {
  await open();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  expect((await screen.findAllByText('PAYOUT')).length).toBeGreaterThan(0);
  const reachEnd = (text: string) =>
    act(async () => void fireEvent(screen.getAllByText(text)[0]!, 'endReached'));

  backend.control.mockNextResponse('GET', historyRoute, {status: 500});
  await reachEnd('PAYOUT');
  expect(await screen.findByRole('button', {name: 'TRY AGAIN'})).toBeOnTheScreen();
  await reachEnd('PAYOUT');
  expect(pagesAsked()).toEqual(['1', '2']);
  await press('TRY AGAIN');
  await waitFor(() => expect(pagesAsked()).toEqual(['1', '2', '2']));

  await act(async () => void store.dispatch(triggerRefreshHistory()));
  await waitFor(() => expect(pagesAsked()).toEqual(['1', '2', '2', '1', '2']));
});

test('a payout that is corrected later changes in the history, in its details and in the balance', async () => {
  await open();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  const {entries, questions} = backend.world;
  const lost = entries.all.findLast(
    ({player, indicator, picks}) => player.username === 'Cleo' && indicator === 'lose' && picks.length === 2,
  )!;
  const [{question}] = lost.picks as [Entry['picks'][number]];
  await press(new RegExp(lost.picks.map(pick => pick.question.performance.athlete.lastName).join(', ')));
  expect(await screen.findAllByText('LOSS')).toHaveLength(2);

  backend.control.requests = [];
  questions.change(question, {status: 'canceled'});
  const event = {contestId: lost.contest.id, questionId: question.id};
  act(() => {
    sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['canceled']});
    sseEventEmitter.emit('questionUpdated', event);
  });
  await waitFor(() => expect(screen.getAllByText('LOSS')).toHaveLength(1), {timeout: 3000});
  await waitFor(() =>
    expect(backend.control.getRequests('GET', '/api/v1/wallet/user/:userId/balance')).toHaveLength(1),
  );
  await press('Close');
  await waitFor(() => expect(pagesAsked()).toEqual(['1']));
});

test('a history that could not be read is not called empty', async () => {
  backend.control.mockNextResponse('GET', historyRoute, {status: 500});
  await open();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  expect(screen.queryByText('No Entry History')).toBeNull();
  await press('TRY AGAIN');
  expect((await screen.findAllByText('PAYOUT')).length).toBeGreaterThan(0);
});

test('visitors are shown the way in', async () => {
  await backend.logOut();
  await open();
  expect(await screen.findByText('Please Sign Up or Log In to view your open entries')).toBeOnTheScreen();
  expect(backend.control.getRequests('GET', historyRoute)).toEqual([]);
});

test('an operator sees the entries of a player, and keeps them when the next read fails', async () => {
  const userId = getSignedInUserId();
  await backend.logIn('gia');
  await renderScreen({name: MY_CONTESTS.OTHER_USER, inputs: {userId}});
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
  expect(store.getState().entries).toEqual({});

  const liveRoute = '/api/v1/entries/user/:userId/live';
  backend.control.mockNextResponse('GET', liveRoute, {status: 500});
  await act(async () => void fireEvent(screen.getAllByText('MAX PAYOUT')[0]!, 'refresh'));
  await waitFor(() => expect(backend.control.getRequests('GET', liveRoute)).toHaveLength(2));
  expect(screen.getAllByText('MAX PAYOUT').length).toBeGreaterThan(0);
});

/*
 * Exercises the entries screens against a fake backend, from the store and the event emitter
 * through to the rendered text. Most tests open the tab through `openMyContests`, then steer the
 * next response with `mockNextResponse` or change the store, and compare the screen with the
 * recorded requests. A mocked response must be queued before the action that triggers its request.
 */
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
/**
 * Query values are strings, so pages are compared as '1' and '2'.
 */
const getRequestedPages = () => backend.control.getRequests('GET', historyRoute).map(({query}) => query.page);
/**
 * Takes the badge from the latest `mergeOptions` call for this tab root, because earlier calls
 * hold outdated values. The result is undefined if there was no such call.
 */
const getTabBadge = () =>
  mergeOptions.mock.calls.findLast(([id]) => id === NAVIGATION_ROOTS.MY_CONTESTS)?.[1].bottomTab?.badge;

async function openMyContests() {
  await renderScreen({name: MY_CONTESTS.HOME});
  // Ends the global loading without loading entries. `EntriesList` then leaves its spinner and, if
  // the store was not filled beforehand, shows the error with its retry button.
  await act(async () => void store.dispatch(setIsLoadingGlobal({isLoading: false})));
}

test('the open entries offer a retry instead of the empty state when they failed to load', async () => {
  await openMyContests();
  expect(screen.queryByText('No Open Entries')).toBeNull();
  await press('TRY AGAIN');
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
});

test('the open entries show the empty state when the server sends null instead of a list', async () => {
  await openMyContests();
  // Queued after the screen has opened, so the request sent by the retry button receives the null
  // list.
  backend.control.mockNextResponse('GET', '/api/v1/entries/user/:userId/live', {change: {entries: null}});
  await press('TRY AGAIN');
  expect(await screen.findByText('No Open Entries')).toBeOnTheScreen();
});

test('an entry that fails to render shows an error in its row of the list until its data changes', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React logs errors that an error boundary catches.
  // Fills the store before the screen opens, so the list has rows from the start.
  await backend.runHook(useFetchEntries, ({fetchEntries}) => fetchEntries({}));
  const [entry] = Object.values(store.getState().entries);
  // Without its header, this one entry cannot be rendered.
  const invalidEntry = {...entry!, header: undefined as never};
  store.dispatch(setEntry({entry: invalidEntry}));
  await openMyContests();
  // The other rows still render, which shows that the failure stays within one row.
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
  expect(screen.getByText('Something went wrong')).toBeOnTheScreen();

  // Storing the intact entry under the same id must clear the error without reopening the screen.
  await act(async () => void store.dispatch(setEntry({entry: entry!})));
  expect(screen.queryByText('Something went wrong')).toBeNull();
});

test('the list of open entries and the number of active entries on the tab update with the store', async () => {
  await backend.runHook(useFetchEntries, ({fetchEntries}) => fetchEntries({}));
  await openMyContests();
  const storedEntries = Object.values(store.getState().entries);
  const activeEntries = storedEntries.filter(({status}) => status === 'active');
  expect(activeEntries.length).toBeGreaterThan(0);
  expect(getTabBadge()).toBe(String(activeEntries.length));
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);

  await act(async () => {
    // Closing all the stored entries leaves no active one, so the badge text becomes empty and the
    // list runs out of rows.
    for (const entry of storedEntries) store.dispatch(setEntry({entry: {...entry, status: 'closed'}}));
  });
  expect(getTabBadge()).toBe('');
  expect(await screen.findByText('No Open Entries')).toBeOnTheScreen();
});

test('the entry history retries a failed page, and refetches all loaded pages when an entry settles', async () => {
  await openMyContests();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  expect((await screen.findAllByText('PAYOUT')).length).toBeGreaterThan(0);
  // The event fired on a text element travels up to the nearest ancestor that handles
  // `endReached`, which is the list.
  const scrollToEnd = (text: string) =>
    act(async () => void fireEvent(screen.getAllByText(text)[0]!, 'endReached'));

  // Page 1 is already loaded at this point, so the failure hits the request for page 2.
  backend.control.mockNextResponse('GET', historyRoute, {status: 500});
  await scrollToEnd('PAYOUT');
  expect(await screen.findByRole('button', {name: 'TRY AGAIN'})).toBeOnTheScreen();
  // Reaching the end again while the error is shown must not send another request; only the button
  // may repeat page 2.
  await scrollToEnd('PAYOUT');
  expect(getRequestedPages()).toEqual(['1', '2']);
  await press('TRY AGAIN');
  await waitFor(() => expect(getRequestedPages()).toEqual(['1', '2', '2']));

  // Changes the trigger that `EntryHistory` compares with its ref. Two pages are loaded, so '1'
  // and '2' are added to the three earlier requests.
  await act(async () => void store.dispatch(triggerRefreshHistory()));
  await waitFor(() => expect(getRequestedPages()).toEqual(['1', '2', '2', '1', '2']));
});

test('canceling a question of a settled entry refreshes its details, the entry history, and the balance', async () => {
  await openMyContests();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  const {entries, questions} = backend.world;
  // Exactly two picks make the counts easy to follow: two LOSS labels at first, and one after the
  // first pick's question is canceled.
  const lostEntry = entries.all.findLast(
    ({player, indicator, picks}) => player.username === 'Cleo' && indicator === 'lose' && picks.length === 2,
  )!;
  const [{question}] = lostEntry.picks as [Entry['picks'][number]];
  // The names of both athletes, joined as in the tile, identify the entry to open.
  await press(new RegExp(lostEntry.picks.map(pick => pick.question.performance.athlete.lastName).join(', ')));
  expect(await screen.findAllByText('LOSS')).toHaveLength(2);

  // Drops the requests made while opening the screen, so the counts below cover only what the
  // events cause.
  backend.control.requests = [];
  // The backend must change before the events are sent, because they carry ids and the app fetches
  // the new data itself.
  questions.change(question, {status: 'canceled'});
  const event = {contestId: lostEntry.contest.id, questionId: question.id};
  act(() => {
    // This event makes `EntryHistory` refetch its pages and the balance, while `questionUpdated`
    // announces the change of the question itself.
    sseEventEmitter.emit('entriesStatusesUpdated', {...event, potentialNewEntryStatuses: ['canceled']});
    sseEventEmitter.emit('questionUpdated', event);
  });
  await waitFor(() => expect(screen.getAllByText('LOSS')).toHaveLength(1), {timeout: 3000});
  await waitFor(() =>
    expect(backend.control.getRequests('GET', '/api/v1/wallet/user/:userId/balance')).toHaveLength(1),
  );
  await press('Close');
  // Only one page was loaded, so one request for page 1 is expected.
  await waitFor(() => expect(getRequestedPages()).toEqual(['1']));
});

test('the entry history offers a retry instead of the empty state when it failed to load', async () => {
  // Queued before the screen opens, so the first history request is the one that fails.
  backend.control.mockNextResponse('GET', historyRoute, {status: 500});
  await openMyContests();
  fireEvent.press(await screen.findByRole('tab', {name: 'ENTRIES HISTORY'}));
  expect(screen.queryByText('No Entry History')).toBeNull();
  await press('TRY AGAIN');
  expect((await screen.findAllByText('PAYOUT')).length).toBeGreaterThan(0);
});

test('signed-out users are asked to sign up or log in, without a request for entries', async () => {
  await backend.logOut();
  await openMyContests();
  expect(await screen.findByText('Please Sign Up or Log In to view your open entries')).toBeOnTheScreen();
  expect(backend.control.getRequests('GET', historyRoute)).toEqual([]);
});

test("an operator still sees another player's entries after a failed refresh", async () => {
  // Must be read before the login below, after which the signed-in user is the operator.
  const userId = getSignedInUserId();
  await backend.logIn('gia');
  await renderScreen({name: MY_CONTESTS.OTHER_USER, inputs: {userId}});
  expect((await screen.findAllByText('MAX PAYOUT')).length).toBeGreaterThan(0);
  // Another player's entries must stay out of the store, which holds the signed-in player's own.
  expect(store.getState().entries).toEqual({});

  const liveRoute = '/api/v1/entries/user/:userId/live';
  backend.control.mockNextResponse('GET', liveRoute, {status: 500});
  await act(async () => void fireEvent(screen.getAllByText('MAX PAYOUT')[0]!, 'refresh'));
  // The first request came from opening the screen, the second is the failed refresh. The rows
  // from the first must remain visible.
  await waitFor(() => expect(backend.control.getRequests('GET', liveRoute)).toHaveLength(2));
  expect(screen.getAllByText('MAX PAYOUT').length).toBeGreaterThan(0);
});

/*
 * Tests the entry modal against a fake backend and fake native SDKs: loading, live updates,
 * standings, confetti and sharing. A test picks an entry from the backend's world, opens it with
 * `openEntryModal`, then changes the world or queues a response and checks what the modal shows.
 * The world has to change before an event is emitted, since the event only tells the app to fetch.
 * Several tests also count requests, to prove that something was retried or not loaded twice.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {Confetti} from '@/components';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {RefreshControl} from '@/platform/refreshControl';
import {sseEventEmitter} from '@/realtime';
import {services} from '@/services/registry';
import {store} from '@/store';
import {setEntries} from '@/store/entries';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

import {useFetchEntries} from '../useFetchEntries';

import type {Entry} from '../../../../sandbox/world/entries';

const backend = prepareBackend({signedInAs: 'cleo'});
const fakeSdks = globalThis.__sandbox!;
const logEvent = jest.spyOn(services.googleAnalyticsService, 'logEvent');

const entryRoute = '/api/v1/contests/:contestId/entry/:entryId';
/**
 * Covers requests for single entries only, not those for lists.
 */
const countEntryRequests = () => backend.control.getRequests('GET', entryRoute).length;

/** Returns the signed-in player's first entry with these properties. */
const findEntry = (properties: Partial<Entry>) =>
  backend.world.entries.all.find(
    entry =>
      entry.player.username === 'Cleo' &&
      Object.entries(properties).every(([name, value]) => entry[name as keyof Entry] === value),
  )!;

/**
 * `inputs` is spread last, so a test can add to or replace the default ids.
 */
const openEntryModal = ({id, contest}: Entry, inputs = {}) =>
  renderScreen({
    name: NAVIGATION_SCREENS.ENTRIES.MODAL,
    inputs: {entryId: id, contestId: contest.id, ...inputs},
  });

/**
 * The share button serves as the sign of an open modal, so this suits only entries that show one.
 */
const waitForModalToClose = () =>
  waitFor(() => expect(screen.queryByRole('button', {name: 'Share'})).toBeNull());

test('the entry modal closes and an error banner appears when the entry fails to load', async () => {
  // The delay keeps the request pending long enough for the loading indicator to be seen.
  backend.control.mockNextResponse('GET', entryRoute, {status: 500, delay: 200});
  await openEntryModal(findEntry({status: 'active'}));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(await screen.findByText(/there is an issue loading this selected entry/)).toBeOnTheScreen();
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('an entry that fails to load after the player has closed its modal shows no error banner', async () => {
  backend.control.mockNextResponse('GET', entryRoute, {status: 500, delay: 300});
  await openEntryModal(findEntry({status: 'active'}));
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Close'})).toBeNull());
  // Waits 500 ms for a response delayed by 300 ms. Without the wait, the check below would pass
  // before the failure had even arrived.
  await act(() => new Promise(resolve => setTimeout(resolve, 500)));
  expect(screen.queryByText(/there is an issue/)).toBeNull();
});

test('the entry modal refreshes a live entry, and shows its result after it was removed from the store', async () => {
  const entry = findEntry({status: 'active'});
  await openEntryModal(entry);
  await screen.findAllByText('LIVE');
  // Opening the modal may already have sent requests, so the refresh is measured against this
  // number.
  const initialRequestCount = countEntryRequests();
  // Calls the handler directly in place of a pull gesture.
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(logEvent).toHaveBeenCalledWith('refresh_entry', expect.anything()));
  expect(countEntryRequests()).toBe(initialRequestCount + 1);

  backend.control.settle({entryId: entry.id, outcome: 'lose'});
  // The failed request must be retried, because nothing else would load the result.
  backend.control.mockNextResponse('GET', entryRoute, {status: 503});
  // Simulates a refetch of the live entries, which removes settled entries from the store.
  await act(async () => void store.dispatch(setEntries({entriesMap: {}, overwrite: true})));
  // Each pick of the lost entry shows LOSS, although the store no longer contains the entry.
  expect((await screen.findAllByText('LOSS')).length).toBe(entry.picks.length);
  expect(screen.queryByText('LIVE')).toBeNull();
});

test('a pick shows that its question was canceled while the entry is still live', async () => {
  // All games must be live, so that the number of LIVE labels equals the number of picks. With
  // three picks, canceling one question takes the count from 3 to 2.
  const entry = backend.world.entries.all.find(
    ({player, picks}) =>
      player.username === 'Cleo' &&
      picks.length > 2 &&
      picks.every(({question}) => question.performance.game.status === 'live'),
  )!;
  await openEntryModal(entry);
  expect(await screen.findAllByText('LIVE')).toHaveLength(entry.picks.length);
  const {question} = entry.picks[0]!;
  backend.world.questions.change(question, {status: 'canceled'});
  act(() => {
    sseEventEmitter.emit('questionUpdated', {contestId: entry.contest.id, questionId: question.id});
  });
  await waitFor(() => expect(screen.getAllByText('LIVE')).toHaveLength(entry.picks.length - 1));
  expect(screen.getByText('CANCEL')).toBeOnTheScreen();
});

test('the standings of a stored free entry load once, and again only when a new leaderboard is created', async () => {
  const {freeContests} = backend.world;
  const contest = freeContests.all.find(({seed}) => seed.id === 'daily-quiz-today')!;
  const entry = freeContests.getEntries(contest).find(({player}) => player.username === 'Cleo')!;
  const ids = {entryId: entry.id, contestId: contest.seed.id};
  // Puts the entry in the store first, because the test is about an entry that is already there
  // when the modal opens.
  await backend.runHook(useFetchEntries, ({fetchEntry}) => fetchEntry(ids));
  await renderScreen({name: NAVIGATION_SCREENS.ENTRIES.MODAL, inputs: ids});
  expect(await screen.findByText('Standings')).toBeOnTheScreen();
  // One request is the initial load of the standings. The later checks skip it with `slice(1)`.
  expect(backend.control.getRequests('POST', '/api/v1/graphql')).toHaveLength(1);

  // The server sends one event for each leaderboard, so a failed request must be retried.
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {status: 503});
  act(() => {
    sseEventEmitter.emit('leaderboardCreatedEvent', {
      contestId: ids.contestId,
      pass: 99,
      changedQuestionIds: [],
    });
  });
  const getRequestedPasses = () =>
    backend.control
      .getRequests('POST', '/api/v1/graphql')
      .map(({body}) => (body as {variables: {pass: number}}).variables.pass);
  // The first 99 is the request that failed with 503, the second is its retry. The longer timeout
  // leaves room for the pause between them.
  await waitFor(() => expect(getRequestedPasses().slice(1)).toEqual([99, 99]), {timeout: 5000});
  expect(await screen.findByText('Standings')).toBeOnTheScreen();

  // The entry now has a newer `pass`, but the event has already announced a higher one.
  contest.pass += 1;
  await backend.runHook(useFetchEntries, ({fetchEntry}) => fetchEntry(ids));
  // Gives an unwanted request time to appear, since its absence cannot be awaited.
  await act(() => sleep(100));
  expect(getRequestedPasses().slice(1)).toEqual([99, 99]);
});

test('confetti appears once for a regular win, but each time a safety-net win is opened', async () => {
  // Hands the modal a complete entry, as a row of the history does, so it has no need to request
  // one. The request count at the end of the test confirms this.
  const getHistoryInputs = (entry: Entry) => {
    const {serializeEntry} = jest.requireActual('../../../../sandbox/views/entries');
    return {forHistory: true, overrideEntry: serializeEntry(entry, backend.world)};
  };
  const hasConfetti = () => screen.UNSAFE_queryByType(Confetti) !== null;

  // `isRepeated` tells whether the second opening shows confetti again.
  for (const [indicator, isRepeated] of [
    ['win', false],
    ['safetyNetWin', true],
  ] as const) {
    const entry = findEntry({indicator});
    await openEntryModal(entry, getHistoryInputs(entry));
    await waitFor(() => expect(hasConfetti()).toBe(true));
    await press('Close');
    await waitForModalToClose();
    // Only the regular win is recorded as viewed: for 'win' the expected value is `!false`, so
    // true, and for 'safetyNetWin' it is false.
    expect(Boolean(store.getState().ui.viewedWins[entry.id])).toBe(!isRepeated);
    await openEntryModal(entry, getHistoryInputs(entry));
    // Waits for the content first, so that missing confetti is not mistaken for a modal that has
    // yet to render.
    await screen.findByText('PAYOUT');
    expect(hasConfetti()).toBe(isRepeated);
    // Removes the modal before the next round, which would otherwise find the old confetti.
    screen.unmount();
  }
  expect(countEntryRequests()).toBe(0);
});

test('pressing the share button repeatedly shares the entry once, and entries of other players have no such button', async () => {
  // Sets what the two native calls behind sharing return, so the flow can run to its end.
  fakeSdks.setResult('viewCapture.capture', 'data:image/png;base64,AA==');
  fakeSdks.setResult('shareSheet.open', undefined);
  const entry = findEntry({indicator: 'win'});
  await openEntryModal(entry);
  await screen.findByText('PAYOUT');
  // Keeps hold of the same button element, so the later presses reach it whatever state it is in.
  const [button] = screen.getAllByRole('button', {name: 'Share'});
  const pressAgain = () => act(async () => void fireEvent.press(button!));
  fireEvent.press(button!);
  // Checked directly after the press, with nothing awaited in between, so the button must be
  // disabled while sharing has only just begun.
  expect(button).toBeDisabled();
  expect(button).not.toHaveStyle({opacity: 1});
  await pressAgain();
  await waitFor(() => expect(fakeSdks.getCalls('shareSheet.open')).toHaveLength(1));
  // The referral link has loaded, but the share sheet is still opening.
  await pressAgain();
  const message = expect.stringMatching(/^Check out my latest win/);
  // Compares the full list of calls, so a second share sheet from the repeated presses would fail
  // the test.
  expect(fakeSdks.getCalls('shareSheet.open')).toEqual([[expect.objectContaining({message})]]);
  const entryRef = {current: expect.anything()};
  // One capture is expected, made from a ref that points to a mounted view.
  expect(fakeSdks.getCalls('viewCapture.capture')).toEqual([[entryRef]]);
  screen.unmount();

  // The entry is Cleo's own, so it is the `view` input that hides the button and the confetti
  // here.
  await openEntryModal(entry, {view: 'others', user: {username: 'Cleo'}});
  expect(await screen.findByText('Cleo')).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'Share'})).toBeNull();
  expect(screen.UNSAFE_queryByType(Confetti)).toBeNull();
});

test("a link to another player's entry shows their username, but no share button or confetti", async () => {
  const otherEntry = backend.world.entries.all.find(
    ({indicator, player}) => indicator === 'win' && player.username !== 'Cleo',
  )!;
  // The link supplies no user, so the name on screen has to come from the loaded entry.
  await openEntryModal(otherEntry, {user: null});
  expect(await screen.findByText(otherEntry.player.username)).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'Share'})).toBeNull();
  expect(screen.UNSAFE_queryByType(Confetti)).toBeNull();
});

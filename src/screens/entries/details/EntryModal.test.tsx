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
const vendors = globalThis.__sandbox!;
const logEvent = jest.spyOn(services.googleAnalyticsService, 'logEvent');

const entryRoute = '/api/v1/contests/:contestId/entry/:entryId';
const reads = () => backend.control.getRequests('GET', entryRoute).length;

/** The signed-in player's first entry of this kind. */
const find = (fits: Partial<Entry>) =>
  backend.world.entries.all.find(
    entry =>
      entry.player.username === 'Cleo' &&
      Object.entries(fits).every(([name, value]) => entry[name as keyof Entry] === value),
  )!;

const open = ({id, contest}: Entry, inputs = {}) =>
  renderScreen({
    name: NAVIGATION_SCREENS.ENTRIES.MODAL,
    inputs: {entryId: id, contestId: contest.id, ...inputs},
  });

const closed = () => waitFor(() => expect(screen.queryByRole('button', {name: 'Share'})).toBeNull());

test('an entry that cannot be read closes its modal, which then says why', async () => {
  backend.control.mockNextResponse('GET', entryRoute, {status: 500, delay: 200});
  await open(find({status: 'active'}));
  expect(screen.getByLabelText('Loading')).toBeOnTheScreen();
  expect(await screen.findByText(/there is an issue loading this selected entry/)).toBeOnTheScreen();
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('who has closed the modal meanwhile hears nothing of its failure', async () => {
  backend.control.mockNextResponse('GET', entryRoute, {status: 500, delay: 300});
  await open(find({status: 'active'}));
  await press('Close');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'Close'})).toBeNull());
  await act(() => new Promise(resolve => setTimeout(resolve, 500)));
  expect(screen.queryByText(/there is an issue/)).toBeNull();
});

test('a live entry can be refreshed, and shows its result although it has left the live ones', async () => {
  const entry = find({status: 'active'});
  await open(entry);
  await screen.findAllByText('LIVE');
  const before = reads();
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await waitFor(() => expect(logEvent).toHaveBeenCalledWith('refresh_entry', expect.anything()));
  expect(reads()).toBe(before + 1);

  backend.control.settle({entryId: entry.id, outcome: 'lose'});
  // Nothing else would bring it.
  backend.control.mockNextResponse('GET', entryRoute, {status: 503});
  // As a reload of all live entries leaves the store.
  await act(async () => void store.dispatch(setEntries({entriesMap: {}, overwrite: true})));
  expect((await screen.findAllByText('LOSS')).length).toBe(entry.picks.length);
  expect(screen.queryByText('LIVE')).toBeNull();
});

test('a pick says so when its question is called off, although the entry goes on', async () => {
  const entry = backend.world.entries.all.find(
    ({player, picks}) =>
      player.username === 'Cleo' &&
      picks.length > 2 &&
      picks.every(({question}) => question.performance.game.status === 'live'),
  )!;
  await open(entry);
  expect(await screen.findAllByText('LIVE')).toHaveLength(entry.picks.length);
  const {question} = entry.picks[0]!;
  backend.world.questions.change(question, {status: 'canceled'});
  act(() => {
    sseEventEmitter.emit('questionUpdated', {contestId: entry.contest.id, questionId: question.id});
  });
  await waitFor(() => expect(screen.getAllByText('LIVE')).toHaveLength(entry.picks.length - 1));
  expect(screen.getByText('CANCEL')).toBeOnTheScreen();
});

test('the standings of a free entry are read once, although its list has shown it before', async () => {
  const {freeContests} = backend.world;
  const contest = freeContests.all.find(({seed}) => seed.id === 'daily-quiz-today')!;
  const entry = freeContests.getEntries(contest).find(({player}) => player.username === 'Cleo')!;
  const ids = {entryId: entry.id, contestId: contest.seed.id};
  await backend.runHook(useFetchEntries, ({fetchEntry}) => fetchEntry(ids));
  await renderScreen({name: NAVIGATION_SCREENS.ENTRIES.MODAL, inputs: ids});
  expect(await screen.findByText('Standings')).toBeOnTheScreen();
  expect(backend.control.getRequests('POST', '/api/v1/graphql')).toHaveLength(1);

  // A contest's last leaderboard is told once.
  backend.control.mockNextResponse('POST', '/api/v1/graphql', {status: 503});
  act(() => {
    sseEventEmitter.emit('leaderboardCreatedEvent', {
      contestId: ids.contestId,
      pass: 99,
      changedQuestionIds: [],
    });
  });
  const passes = () =>
    backend.control
      .getRequests('POST', '/api/v1/graphql')
      .map(({body}) => (body as {variables: {pass: number}}).variables.pass);
  await waitFor(() => expect(passes().slice(1)).toEqual([99, 99]), {timeout: 5000});
  expect(await screen.findByText('Standings')).toBeOnTheScreen();

  // The entry tells of it later, and perhaps of an earlier one: neither takes the standings away again.
  contest.pass += 1;
  await backend.runHook(useFetchEntries, ({fetchEntry}) => fetchEntry(ids));
  await act(() => sleep(100));
  expect(passes().slice(1)).toEqual([99, 99]);
});

test('a win is celebrated until it has been seen, one that a reward has saved every time', async () => {
  const history = (entry: Entry) => {
    const {describeEntry} = jest.requireActual('../../../../sandbox/views/entries');
    return {forHistory: true, overrideEntry: describeEntry(entry, backend.world)};
  };
  const isCelebrated = () => screen.UNSAFE_queryByType(Confetti) !== null;

  for (const [indicator, again] of [
    ['win', false],
    ['safetyNetWin', true],
  ] as const) {
    const entry = find({indicator});
    await open(entry, history(entry));
    await waitFor(() => expect(isCelebrated()).toBe(true));
    await press('Close');
    await closed();
    expect(Boolean(store.getState().ui.viewedWins[entry.id])).toBe(!again);
    await open(entry, history(entry));
    await screen.findByText('PAYOUT');
    expect(isCelebrated()).toBe(again);
    screen.unmount();
  }
  expect(reads()).toBe(0);
});

test("an entry is shared once per press, with what fits its result; others' entries are not", async () => {
  vendors.setResult('viewCapture.capture', 'data:image/png;base64,AA==');
  vendors.setResult('shareSheet.open', undefined);
  const entry = find({indicator: 'win'});
  await open(entry);
  await screen.findByText('PAYOUT');
  const [button] = screen.getAllByRole('button', {name: 'Share'});
  const pressAgain = () => act(async () => void fireEvent.press(button!));
  fireEvent.press(button!);
  expect(button).toBeDisabled();
  expect(button).not.toHaveStyle({opacity: 1});
  await pressAgain();
  await waitFor(() => expect(vendors.getCalls('shareSheet.open')).toHaveLength(1));
  // The link is known by now, but the sheet has only begun to rise.
  await pressAgain();
  const message = expect.stringMatching(/^Check out my latest win/);
  expect(vendors.getCalls('shareSheet.open')).toEqual([[expect.objectContaining({message})]]);
  const viewed = {current: expect.anything()};
  expect(vendors.getCalls('viewCapture.capture')).toEqual([[viewed]]);
  screen.unmount();

  await open(entry, {view: 'others', user: {username: 'Cleo'}});
  expect(await screen.findByText('Cleo')).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'Share'})).toBeNull();
  expect(screen.UNSAFE_queryByType(Confetti)).toBeNull();
});

test('a link to the entry of somebody else shows it as theirs', async () => {
  const theirs = backend.world.entries.all.find(
    ({indicator, player}) => indicator === 'win' && player.username !== 'Cleo',
  )!;
  await open(theirs, {user: null});
  expect(await screen.findByText(theirs.player.username)).toBeOnTheScreen();
  expect(screen.queryByRole('button', {name: 'Share'})).toBeNull();
  expect(screen.UNSAFE_queryByType(Confetti)).toBeNull();
});

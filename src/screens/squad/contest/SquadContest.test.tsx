import {act, screen, waitFor, within} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {sseEventEmitter} from '@/realtime';
import {selectSquadSelections, store} from '@/store';
import {setShownSquadFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/draftSquad';
import {leaveAppAndReturn, press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann'});
const contestId = 'trekline';
const graphQL = ['POST', '/api/v1/graphql'] as const;
const contestQuery = {operationName: 'SquadContest'};

const openContest = (inputs = {}) =>
  renderScreen({name: NAVIGATION_SCREENS.SQUAD.CONTEST, inputs: {contestId, ...inputs}});
const getPickedIds = () => Object.keys(selectSquadSelections({contestId})(store.getState()) ?? {});
/** Matches athlete rows, which include the opponent's name. */
const athleteRow = /(vs|@) \w+ -/;
const findRows = () => screen.findAllByRole('button', {name: athleteRow});
const tapRow = (index: number) => press(athleteRow, {index});

describe('a player who has seen the squad tutorial', () => {
  beforeEach(() => void store.dispatch(setShownSquadFtue()));

  test('can reload the contest after an error, and sees only the statistic of the first pick', async () => {
    backend.control.mockNextResponse(...graphQL, {status: 500, where: contestQuery});
    await openContest();
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('tab', {name: 'NBA', selected: true})).toBeOnTheScreen();
    expect(screen.getByText(/The more they score/)).toBeOnTheScreen();

    const [row] = await findRows();
    await tapRow(0);
    expect(getPickedIds()).toHaveLength(1);
    // The row must not remount, because it would flicker.
    expect((await findRows())[0]).toBe(row);
    expect(screen.getByText('YOUR POINTS SQUAD:')).toBeOnTheScreen();
    expect(screen.getByText('SELECT')).toBeOnTheScreen();
    expect(screen.queryByRole('tab', {name: 'NFL'})).toBeNull();
    expect(screen.queryByRole('button', {name: 'REBOUNDS'})).toBeNull();
    expect(screen.queryByText(/The more they score/)).toBeNull();

    // Waits so that the next tap doesn't count as the second half of a double tap.
    await act(() => sleep(500));
    await tapRow(0);
    expect(getPickedIds()).toEqual([]);
    expect(screen.getByRole('tab', {name: 'NFL'})).toBeOnTheScreen();
  });

  test('sees a message when the squad is full or all from one team', async () => {
    const {questions} = backend.world;
    await openContest();
    const rows = await findRows();
    const getTeam = (name: string) =>
      questions.all.find(({performance: {athlete}}) => name.includes(athlete.lastName))?.performance.athlete
        .team;
    const names = rows.map(row => within(row).getAllByText(/^\w+ \w+$/)[0]!.props.children as string);
    const teammateIndexes = names.flatMap((name, index) =>
      getTeam(name) === getTeam(names[0]!) ? [index] : [],
    );
    for (const index of teammateIndexes.slice(0, 3)) await tapRow(index);
    expect(getPickedIds()).toHaveLength(3);
    expect(screen.getByText(/can’t have all players from the same team/)).toBeOnTheScreen();
    expect(screen.queryByRole('button', {name: 'CONTINUE'})).toBeNull();

    await tapRow(names.length - 1);
    expect(await screen.findByText(/^Maximum legs reached/)).toBeOnTheScreen();
    expect(getPickedIds()).toHaveLength(3);

    await press('Remove player');
    await tapRow(names.length - 1);
    expect(await screen.findByText(/^\d+\+ points$/)).toBeOnTheScreen();
    await press('CLEAR ALL');
    expect(getPickedIds()).toEqual([]);
  });

  test('sees the statistic from a link first, unless the squad already has a pick', async () => {
    await openContest({league: 'nfl', statistic: 'RECEIVING_YARDS'});
    expect(await screen.findByRole('tab', {name: 'NFL', selected: true})).toBeOnTheScreen();
    expect(screen.getByRole('button', {name: /RECEIVING/, selected: true})).toBeOnTheScreen();

    await tapRow(0);
    await openContest({league: 'nba', statistic: 'REBOUNDS'});
    expect(await screen.findByText('YOUR RECEIVING YARDS SQUAD:')).toBeOnTheScreen();
  });

  test('stays on the second tab of a league, and on its statistic, when the contest is refetched', async () => {
    const tabTitle = {i18nKey: 'NBA'};
    const change = {data: {squadContest: {sections: {0: {tabTitle}, 1: {league: 'nba', tabTitle}}}}};
    const logError = jest.spyOn(console, 'error');
    backend.control.mockNextResponse(...graphQL, {where: contestQuery, change, times: Infinity});
    await openContest();
    await waitFor(() => expect(screen.getAllByRole('tab', {name: 'NBA'})).toHaveLength(2));
    await press('NBA', {role: 'tab'});
    await press(/PASSING/);

    const countRequests = () => backend.getRequestBodies(...graphQL).length;
    const initialCount = countRequests();
    leaveAppAndReturn();
    await waitFor(() => expect(countRequests()).toBeGreaterThan(initialCount));
    await act(() => sleep(300));
    expect(screen.getAllByRole('tab', {name: 'NBA'})[1]).toBeSelected();
    expect(screen.getByRole('button', {name: /PASSING/, selected: true})).toBeOnTheScreen();
    // React logs this error if two tabs have the same key.
    expect(logError.mock.calls.filter(([message]) => /same key/.test(message))).toEqual([]);
  });

  test('sees a message when picks of the squad become unavailable', async () => {
    await draftSquad(3);
    await openContest();
    await screen.findByText(/^\d+\+ points$/);
    const [first, second] = getPickedIds().map(id => backend.world.questions.find(id)!);
    for (const question of [first!, second!]) backend.world.questions.change(question, {status: 'locked'});
    const check = '/api/v2/contests/:contestId/questions';
    backend.control.mockNextResponse('GET', check, {drop: true});
    backend.control.mockNextResponse('GET', check, {change: {questions: {2: {status: null}}}});
    sseEventEmitter.emit('cbeContestUpdated', {contestId: 'another'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    expect(await screen.findByText('2 questions in your entry are no longer available.')).toBeOnTheScreen();
    expect(getPickedIds()).toHaveLength(1);
  });

  test('can submit an entry even if a pick locks during the payment', async () => {
    globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
    backend.control.setBehavior({entryDelay: 1500});
    const {all: entries} = backend.world.entries;
    const oldEntryCount = entries.length;
    await draftSquad(3);
    await openContest();
    await screen.findByText(/^\d+\+ points$/);
    await press('CONTINUE');
    await press('$5');
    await press('PLACE ENTRY');
    await waitFor(() => expect(entries).toHaveLength(oldEntryCount + 1));
    backend.world.questions.change(entries.at(-1)!.picks[0]!.question, {status: 'locked'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    const message = await screen.findByText(
      /successfully submitted|no longer available/,
      {},
      {timeout: 5000},
    );
    expect(message).toHaveTextContent(/successfully/);
    expect(getPickedIds()).toEqual([]);
  });

  test('sees a message about unavailable picks after returning from another screen', async () => {
    await draftSquad(3);
    await openContest();
    await screen.findByText(/^\d+\+ points$/);
    const otherScreen = NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME;
    await act(async () => openModalV2({screen: otherScreen}));
    backend.world.questions.change(backend.world.questions.find(getPickedIds()[0]!)!, {status: 'locked'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    await waitFor(() => expect(getPickedIds()).toHaveLength(2));
    expect(screen.queryByText(/no longer available/)).toBeNull();
    await act(async () => void navigation.dismissModal(otherScreen));
    expect(await screen.findByText('A question in your entry is no longer available.')).toBeOnTheScreen();
  });

  test('sees a message if the contest has no leagues', async () => {
    backend.control.mockNextResponse(...graphQL, {
      where: contestQuery,
      change: {data: {squadContest: {sections: []}}},
    });
    await openContest();
    expect(await screen.findByText('TREKLINE Contest Unavailable')).toBeOnTheScreen();
  });
});

test('the squad tutorial opens only on the first visit of a signed-in player', async () => {
  await openContest();
  expect(await screen.findByText('Win up to 20x Your Entry')).toBeOnTheScreen();
  await press('CLOSE');
  await waitFor(() => expect(screen.queryByText('Win up to 20x Your Entry')).toBeNull());
  await openContest();
  expect(await screen.findByPlaceholderText('Search NBA...')).toBeOnTheScreen();
  expect(screen.queryByText('Win up to 20x Your Entry')).toBeNull();
});

test('tapping an athlete in a squad contest while signed out opens the rules with a sign-up button', async () => {
  await backend.logOut();
  await openContest();
  await press('Close');
  await tapRow(0);
  expect(await screen.findByText(/Tying a milestone/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'SIGN UP'})).toBeOnTheScreen();
  expect(getPickedIds()).toEqual([]);
});

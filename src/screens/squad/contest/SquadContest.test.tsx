import {act, screen, waitFor, within} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {sseEventEmitter} from '@/realtime';
import {selectSquadSelections, store} from '@/store';
import {setShownSquadFtue} from '@/store/settings';
import {prepareBackend} from '@/testing/backend';
import {draftSquad} from '@/testing/picks';
import {press, renderScreen} from '@/testing/screens';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann'});
const contestId = 'trekline';
const graphQL = ['POST', '/api/v1/graphql'] as const;
const contestQuery = {operationName: 'SquadContest'};

const open = (inputs = {}) =>
  renderScreen({name: NAVIGATION_SCREENS.SQUAD.CONTEST, inputs: {contestId, ...inputs}});
const picks = () => Object.keys(selectSquadSelections({contestId})(store.getState()) ?? {});
const player = /(vs|@) \w+ -/;
const players = () => screen.findAllByRole('button', {name: player});
const tap = (index: number) => press(player, {index});

describe('a player who knows the game', () => {
  beforeEach(() => void store.dispatch(setShownSquadFtue()));

  test('drafts a squad, for which everything else makes way', async () => {
    backend.control.mockNextResponse(...graphQL, {status: 500, where: contestQuery});
    await open();
    await press('TRY TO RELOAD');
    expect(await screen.findByRole('tab', {name: 'NBA', selected: true})).toBeOnTheScreen();
    expect(screen.getByText(/The more they score/)).toBeOnTheScreen();

    const [row] = await players();
    await tap(0);
    expect(picks()).toHaveLength(1);
    // Drawn from the start, its face would blink.
    expect((await players())[0]).toBe(row);
    expect(screen.getByText('YOUR POINTS SQUAD:')).toBeOnTheScreen();
    expect(screen.getByText('SELECT')).toBeOnTheScreen();
    expect(screen.queryByRole('tab', {name: 'NFL'})).toBeNull();
    expect(screen.queryByRole('button', {name: 'REBOUNDS'})).toBeNull();
    expect(screen.queryByText(/The more they score/)).toBeNull();

    // Sooner it would be the second half of a double tap.
    await act(() => sleep(500));
    await tap(0);
    expect(picks()).toEqual([]);
    expect(screen.getByRole('tab', {name: 'NFL'})).toBeOnTheScreen();
  });

  test('is told when the squad is full, and when it is all of one team', async () => {
    const {questions} = backend.world;
    await open();
    const rows = await players();
    const teamOf = (name: string) =>
      questions.all.find(({performance: {athlete}}) => name.includes(athlete.lastName))?.performance.athlete
        .team;
    const names = rows.map(row => within(row).getAllByText(/^\w+ \w+$/)[0]!.props.children as string);
    const mates = names.flatMap((name, index) => (teamOf(name) === teamOf(names[0]!) ? [index] : []));
    for (const index of mates.slice(0, 3)) await tap(index);
    expect(picks()).toHaveLength(3);
    expect(screen.getByText(/can’t have all players from the same team/)).toBeOnTheScreen();
    expect(screen.queryByRole('button', {name: 'CONTINUE'})).toBeNull();

    await tap(names.length - 1);
    expect(await screen.findByText(/^Maximum legs reached/)).toBeOnTheScreen();
    expect(picks()).toHaveLength(3);

    await press('Remove player');
    await tap(names.length - 1);
    expect(await screen.findByText(/^\d+\+ points$/)).toBeOnTheScreen();
    await press('CLEAR ALL');
    expect(picks()).toEqual([]);
  });

  test('follows a link to a statistic, but never away from the squad', async () => {
    await open({league: 'nfl', statistic: 'RECEIVING_YARDS'});
    expect(await screen.findByRole('tab', {name: 'NFL', selected: true})).toBeOnTheScreen();
    expect(screen.getByRole('button', {name: /RECEIVING/, selected: true})).toBeOnTheScreen();

    await tap(0);
    await open({league: 'nba', statistic: 'REBOUNDS'});
    expect(await screen.findByText('YOUR RECEIVING YARDS SQUAD:')).toBeOnTheScreen();
  });

  test('loses those who can not play any more, and hears of it', async () => {
    await draftSquad(3);
    await open();
    await screen.findByText(/^\d+\+ points$/);
    const [first, second] = picks().map(id => backend.world.questions.find(id)!);
    for (const question of [first!, second!]) backend.world.questions.change(question, {status: 'locked'});
    const check = '/api/v2/contests/:contestId/questions';
    backend.control.mockNextResponse('GET', check, {drop: true});
    backend.control.mockNextResponse('GET', check, {change: {questions: {2: {status: null}}}});
    sseEventEmitter.emit('cbeContestUpdated', {contestId: 'another'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    expect(await screen.findByText('2 questions in your entry are no longer available.')).toBeOnTheScreen();
    expect(picks()).toHaveLength(1);
  });

  test('has those in the entry whose game begins while they are paid for, and hears only that', async () => {
    globalThis.__sandbox!.setResult('locationPermission.check', 'granted');
    backend.control.setBehavior({entryDelay: 1500});
    const {all: entries} = backend.world.entries;
    const before = entries.length;
    await draftSquad(3);
    await open();
    await screen.findByText(/^\d+\+ points$/);
    await press('CONTINUE');
    await press('$5');
    await press('PLACE ENTRY');
    await waitFor(() => expect(entries).toHaveLength(before + 1));
    backend.world.questions.change(entries.at(-1)!.picks[0]!.question, {status: 'locked'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    const news = await screen.findByText(/successfully submitted|no longer available/, {}, {timeout: 5000});
    expect(news).toHaveTextContent(/successfully/);
    expect(picks()).toEqual([]);
  });

  test('hears on return of those who went meanwhile', async () => {
    await draftSquad(3);
    await open();
    await screen.findByText(/^\d+\+ points$/);
    const elsewhere = NAVIGATION_SCREENS.PROFILE.EDIT_USERNAME;
    await act(async () => openModalV2({screen: elsewhere}));
    backend.world.questions.change(backend.world.questions.find(picks()[0]!)!, {status: 'locked'});
    sseEventEmitter.emit('cbeContestUpdated', {contestId});
    await waitFor(() => expect(picks()).toHaveLength(2));
    expect(screen.queryByText(/no longer available/)).toBeNull();
    await act(async () => void navigation.dismissModal(elsewhere));
    expect(await screen.findByText('A question in your entry is no longer available.')).toBeOnTheScreen();
  });

  test('sees what is missing', async () => {
    const without = (change: object) =>
      backend.control.mockNextResponse(...graphQL, {
        where: contestQuery,
        change: {data: {squadContest: change}},
      });
    without({sections: []});
    await open();
    expect(await screen.findByText('TREKLINE Contest Unavailable')).toBeOnTheScreen();
  });
});

test('who is new sees the game explained, once', async () => {
  await open();
  expect(await screen.findByText('Win up to 20x Your Entry')).toBeOnTheScreen();
  await press('CLOSE');
  await waitFor(() => expect(screen.queryByText('Win up to 20x Your Entry')).toBeNull());
  await open();
  expect(await screen.findByPlaceholderText('Search NBA...')).toBeOnTheScreen();
  expect(screen.queryByText('Win up to 20x Your Entry')).toBeNull();
});

test('a visitor is led to their account, also by a tap on a player', async () => {
  await backend.logOut();
  await open();
  await press('Close');
  await tap(0);
  expect(await screen.findByText(/Tying a milestone/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: 'SIGN UP'})).toBeOnTheScreen();
  expect(picks()).toEqual([]);
});

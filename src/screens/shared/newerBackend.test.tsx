import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {ScreenLayout} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const {COMMUNITY, ENTRIES, GAME_SCORE, PROMOS, WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo'});
// React tells of every record that can't be drawn.
beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

const wins = {name: COMMUNITY.HOME};
const entry = (contestId: string, entryId: string) => ({name: ENTRIES.MODAL, inputs: {contestId, entryId}});
const scores = {name: GAME_SCORE.CONTEST, inputs: {contestId: 'final-whistle', title: ''}};

const readWins = 'GET /api/v1/community/wins';
const readEntry = 'GET /api/v1/contests/:contestId/entry/:entryId';
const readScores = 'POST /api/v1/graphql';

/** Players keep a client for years: what it can't read of a reply must not take the rest along. */
test.each<
  [what: string, layout: ScreenLayout, request: string, change: Record<string, unknown>, rest: RegExp]
>([
  ['a win that is null', wins, readWins, {entries: {0: null}}, /SpinDoctor/],
  ['a win without header', wins, readWins, {entries: {0: {header: null}}}, /SpinDoctor/],
  [
    'a pick that is null',
    entry('pick-em', 'e20'),
    readEntry,
    {entry: {selections: {0: null}}},
    /Kestrelmore/,
  ],
  [
    'a pick without title, of an athlete who was removed',
    entry('duels', 'e2'),
    readEntry,
    {entry: {selections: {0: {question: {title: null}, elements: {0: {player: null}, 1: {player: null}}}}}},
    /Saltmarsh/,
  ],
  [
    'a game without a team',
    scores,
    readScores,
    {data: {pickEmContest: {questions: {0: {game: {homeTeam: null}}}}}},
    /Thornaby/,
  ],
  [
    'a transaction that is null',
    {name: WALLET.TRANSACTION_HISTORY},
    'GET /api/v1/wallet/user/:userId/transactions',
    {transactions: {0: null}},
    /Pick 'Em Entry/,
  ],
])('%s loses nothing but itself', async (_, layout, request, change, rest) => {
  const [method = '', path = ''] = request.split(' ');
  backend.control.mockNextResponse(method, path, {change, times: 9});
  await renderScreen(layout);
  expect(await screen.findAllByText(rest)).not.toEqual([]);
});

test.each<[string, ScreenLayout, string, Record<string, unknown>]>([
  ['rewards', {name: PROMOS.HOME}, '/api/v1/rewards/user/:userId', {rewards: 'soon'}],
  [
    'transactions',
    {name: WALLET.TRANSACTION_HISTORY},
    '/api/v1/wallet/user/:userId/transactions',
    {transactions: 'soon'},
  ],
])('%s that are no list can be asked for again', async (_, layout, path, change) => {
  backend.control.mockNextResponse('GET', path, {change, times: 9});
  await renderScreen(layout);
  await screen.findByRole('button', {name: 'TRY AGAIN'});
  backend.control.clearResponseMocks();
  await press('TRY AGAIN');
  await waitFor(() => expect(screen.queryByRole('button', {name: 'TRY AGAIN'})).toBeNull());
});

test('an amount that the backend leaves out is unknown, and nothing is said to exceed it', async () => {
  const balance = '/api/v1/wallet/user/:userId/balance';
  backend.control.mockNextResponse('GET', balance, {change: {withdrawableBalance: null}, times: 9});
  await backend.logIn('cleo');
  await renderScreen({name: WALLET.WITHDRAWALS});
  expect(await screen.findByText('Withdrawable Funds: $--')).toBeOnTheScreen();

  backend.control.clearResponseMocks();
  await press(/^PayPal/);
  expect(await screen.findByText(/We couldn't check your withdrawable funds/)).toBeOnTheScreen();
  expect(await screen.findByText(/Withdrawable Funds: \$\d/)).toBeOnTheScreen();
});

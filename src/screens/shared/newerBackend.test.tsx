import {screen, waitFor} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import type {ScreenLayout} from '@/platform/navigation';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const {COMMUNITY, ENTRIES, GAME_SCORE, PROMOS, WALLET} = NAVIGATION_SCREENS;
const backend = prepareBackend({signedInAs: 'cleo'});
// Hides the errors that React logs for records that fail to render.
beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

const winsScreen = {name: COMMUNITY.HOME};
const getEntryScreen = (contestId: string, entryId: string) => ({
  name: ENTRIES.MODAL,
  inputs: {contestId, entryId},
});
const scoresScreen = {name: GAME_SCORE.CONTEST, inputs: {contestId: 'final-whistle', title: ''}};

const winsRequest = 'GET /api/v1/community/wins';
const entryRequest = 'GET /api/v1/contests/:contestId/entry/:entryId';
const scoresRequest = 'POST /api/v1/graphql';

/** Players may keep an old version of the app for years, so one unexpected record must not break the whole screen. */
test.each<
  [record: string, layout: ScreenLayout, request: string, change: Record<string, unknown>, otherText: RegExp]
>([
  ['a null win', winsScreen, winsRequest, {entries: {0: null}}, /SpinDoctor/],
  ['a win without a header', winsScreen, winsRequest, {entries: {0: {header: null}}}, /SpinDoctor/],
  [
    'a null pick',
    getEntryScreen('pick-em', 'e20'),
    entryRequest,
    {entry: {selections: {0: null}}},
    /Kestrelmore/,
  ],
  [
    'a pick without a title or an athlete',
    getEntryScreen('duels', 'e2'),
    entryRequest,
    {entry: {selections: {0: {question: {title: null}, elements: {0: {player: null}, 1: {player: null}}}}}},
    /Saltmarsh/,
  ],
  [
    'a game without a team',
    scoresScreen,
    scoresRequest,
    {data: {pickEmContest: {questions: {0: {game: {homeTeam: null}}}}}},
    /Thornaby/,
  ],
  [
    'a null transaction',
    {name: WALLET.TRANSACTION_HISTORY},
    'GET /api/v1/wallet/user/:userId/transactions',
    {transactions: {0: null}},
    /Pick 'Em Entry/,
  ],
])(
  'a screen still shows the other records when the response contains %s',
  async (_, layout, request, change, otherText) => {
    const [method = '', path = ''] = request.split(' ');
    backend.control.mockNextResponse(method, path, {change, times: 9});
    await renderScreen(layout);
    expect(await screen.findAllByText(otherText)).not.toEqual([]);
  },
);

test.each<[string, ScreenLayout, string, Record<string, unknown>]>([
  ['rewards', {name: PROMOS.HOME}, '/api/v1/rewards/user/:userId', {rewards: 'soon'}],
  [
    'transactions',
    {name: WALLET.TRANSACTION_HISTORY},
    '/api/v1/wallet/user/:userId/transactions',
    {transactions: 'soon'},
  ],
])(
  'the player can retry when the response contains text instead of a list of %s',
  async (_, layout, path, change) => {
    backend.control.mockNextResponse('GET', path, {change, times: 9});
    await renderScreen(layout);
    await screen.findByRole('button', {name: 'TRY AGAIN'});
    backend.control.clearResponseMocks();
    await press('TRY AGAIN');
    await waitFor(() => expect(screen.queryByRole('button', {name: 'TRY AGAIN'})).toBeNull());
  },
);

test('the withdrawal screen reports an unknown balance, not insufficient funds, when the response has no balance', async () => {
  const balancePath = '/api/v1/wallet/user/:userId/balance';
  backend.control.mockNextResponse('GET', balancePath, {change: {withdrawableBalance: null}, times: 9});
  await backend.logIn('cleo');
  await renderScreen({name: WALLET.WITHDRAWALS});
  expect(await screen.findByText('Withdrawable Funds: $--')).toBeOnTheScreen();

  backend.control.clearResponseMocks();
  await press(/^PayPal/);
  expect(await screen.findByText(/We couldn't check your withdrawable funds/)).toBeOnTheScreen();
  expect(await screen.findByText(/Withdrawable Funds: \$\d/)).toBeOnTheScreen();
});

/*
 * Opens the transaction history against a mocked backend and checks the formatted rows and the
 * recovery from a failed load. Each response is queued before the action that requests it, so the
 * order of the steps matters.
 */
import {screen} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});
const historyPath = '/api/v1/wallet/user/:userId/transactions';
const openHistory = (inputs = {}) =>
  renderScreen({name: NAVIGATION_SCREENS.WALLET.TRANSACTION_HISTORY, inputs});

const transactions = [
  {_id: 't1', description: 'Entry fee', date: '2026-03-07T14:05:00', amount: -1250},
  {_id: 't2', description: 'Deposit', date: '2026-03-06T09:00:00', amount: 100000},
];

test('the transaction history shows signed amounts and the date and time of each transaction', async () => {
  backend.control.mockNextResponse('GET', historyPath, {status: 200, body: {transactions}});
  await openHistory();
  // The amounts are in cents, so -1250 becomes $-12.50. Waiting for the first row lets the next
  // checks run without waiting.
  expect(await screen.findByText('$-12.50')).toBeOnTheScreen();
  expect(screen.getByText('$1,000.00')).toBeOnTheScreen();
  expect(screen.getByText('03/07/26 - 02:05PM')).toBeOnTheScreen();
});

test('pressing TRY AGAIN loads the transaction history after the first request has failed', async () => {
  backend.control.mockNextResponse('GET', historyPath, {status: 500});
  await openHistory({userId: 'u2'});
  backend.control.mockNextResponse('GET', historyPath, {status: 200, body: {transactions}});
  await press('TRY AGAIN');
  expect(await screen.findByText('Deposit')).toBeOnTheScreen();
  // Ann is signed in, so `/u2/` in the paths shows that the retry keeps the `userId` input too.
  const requests = backend.control.getRequests('GET', historyPath);
  expect(requests.every(({path}) => path.includes('/u2/'))).toBe(true);
});

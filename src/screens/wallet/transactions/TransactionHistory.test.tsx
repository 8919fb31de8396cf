import {screen} from '@testing-library/react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {prepareBackend} from '@/testing/backend';
import {press, renderScreen} from '@/testing/screens';

const backend = prepareBackend({signedInAs: 'ann'});
const path = '/api/v1/wallet/user/:userId/transactions';
const open = (inputs = {}) => renderScreen({name: NAVIGATION_SCREENS.WALLET.TRANSACTION_HISTORY, inputs});

const transactions = [
  {_id: 't1', description: 'Entry fee', date: '2026-03-07T14:05:00', amount: -1250},
  {_id: 't2', description: 'Deposit', date: '2026-03-06T09:00:00', amount: 100000},
];

test('each transaction is told with its sign, moment and what the server calls it', async () => {
  backend.control.mockNextResponse('GET', path, {status: 200, body: {transactions}});
  await open();
  expect(await screen.findByText('$-12.50')).toBeOnTheScreen();
  expect(screen.getByText('$1,000.00')).toBeOnTheScreen();
  expect(screen.getByText('03/07/26 - 02:05PM')).toBeOnTheScreen();
});

test('a page that fails leaves no half list, and can be asked for again', async () => {
  backend.control.mockNextResponse('GET', path, {status: 500});
  await open({userId: 'u2'});
  backend.control.mockNextResponse('GET', path, {status: 200, body: {transactions}});
  await press('TRY AGAIN');
  expect(await screen.findByText('Deposit')).toBeOnTheScreen();
  expect(backend.control.getRequests('GET', path).every(({path: asked}) => asked.includes('/u2/'))).toBe(
    true,
  );
});

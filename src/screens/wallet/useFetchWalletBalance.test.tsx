/*
 * Checks that the order of the requests, not of their responses, decides which balance is kept.
 */
import {selectUserBalance, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {sleep} from '@/utils';

import {useFetchWalletBalance} from './useFetchWalletBalance';

const backend = prepareBackend({signedInAs: 'ann'});

test('useFetchWalletBalance drops a stale response that arrives after a newer one', async () => {
  const balancePath = '/api/v1/wallet/user/:userId/balance';
  backend.control.mockNextResponse('GET', balancePath, {delay: 300, change: {currentBalance: 1}});
  await backend.runHook(useFetchWalletBalance, async ({fetchWalletBalance}) => {
    const staleRequest = fetchWalletBalance();
    // The second request must start only after the backend has received the first, or it could
    // take the delayed response.
    while (!backend.control.getRequests('GET', balancePath).length) await sleep(5);
    await Promise.all([staleRequest, fetchWalletBalance()]);
  });
  // Accepting the stale response would have left a balance of 1.
  expect(selectUserBalance(store.getState())?.currentBalance).toBe(250_00);
});

import {selectUserBalance, store} from '@/store';
import {prepareBackend} from '@/testing/backend';
import {sleep} from '@/utils';

import {useFetchWalletBalance} from './useFetchWalletBalance';

const backend = prepareBackend({signedInAs: 'ann'});

test('an older balance that arrives late does not replace a newer one', async () => {
  const balance = '/api/v1/wallet/user/:userId/balance';
  backend.control.mockNextResponse('GET', balance, {delay: 300, change: {currentBalance: 1}});
  await backend.runHook(useFetchWalletBalance, async ({fetchWalletBalance}) => {
    const older = fetchWalletBalance();
    while (!backend.control.getRequests('GET', balance).length) await sleep(5);
    await Promise.all([older, fetchWalletBalance()]);
  });
  expect(selectUserBalance(store.getState())?.currentBalance).toBe(250_00);
});

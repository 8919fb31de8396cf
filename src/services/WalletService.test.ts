/*
 * Checks the body of the funds request: the amount, given as a number or a `Decimal`, must arrive
 * negated, and `deductTypeOnly` must be the opposite of `includeBonusFunds`.
 */
import {testRequests} from '@/testing/requests';
import {Decimal} from '@/utils/decimals';

import {walletService} from './WalletService';

/**
 * The expected path has the user ID `u/1` in escaped form.
 */
const path = 'POST /api/v1/wallet/sufficientFunds/u%2F1';

testRequests(
  {
    'checkSufficientFunds with bonus funds': [
      () => walletService.checkSufficientFunds({userId: 'u/1', amount: 1000, includeBonusFunds: true}),
      path,
      {body: {deductTypeOnly: false, valueMap: {cents: -1000}}},
    ],
    'checkSufficientFunds without bonus funds': [
      () =>
        walletService.checkSufficientFunds({
          userId: 'u/1',
          amount: new Decimal('2500'),
          includeBonusFunds: false,
        }),
      path,
      {body: {deductTypeOnly: true, valueMap: {cents: -2500}}},
    ],
  },
  {getHostedService: () => walletService},
);

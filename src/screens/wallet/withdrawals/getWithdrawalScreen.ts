import type {ScreenLayout} from '@/platform/navigation/types';
import type {WalletCard, WithdrawalRequest} from '@/services/records';
import type {Decimal} from '@/utils';

import type {WithdrawalMethodOption} from './methods';
import {getWithdrawalAmounts} from './refunds';
import type {WithdrawalHandlers} from './types';
import {getMethodConfig} from './methodConfigs';

/**
 * Returns the next screen of a withdrawal, or undefined if the app doesn't support its method. The server may choose a
 * different method than the player did.
 */
export function getWithdrawalScreen(
  request: WithdrawalRequest,
  {paymentMethod}: Pick<WithdrawalMethodOption, 'paymentMethod'>,
  accounts: WalletCard[],
  requestedAmount: Decimal,
  handlers: WithdrawalHandlers,
): ScreenLayout | undefined {
  const {_id: withdrawalRequestId, method} = request;
  if (!withdrawalRequestId) return undefined;
  const {totalAmount, withdrawalAmount} = getWithdrawalAmounts(request, requestedAmount);
  const inputs = {withdrawalRequestId, totalAmount, ...handlers};
  return getMethodConfig(method)?.getScreen({request, inputs, withdrawalAmount, paymentMethod, accounts});
}

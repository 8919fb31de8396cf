import type {ScreenLayout} from '@/platform/navigation/types';
import type {WalletCard, WithdrawalRequest} from '@/services/records';
import type {Decimal} from '@/utils';

import type {WithdrawalMethodOption} from './methods';
import {getWithdrawalAmounts} from './refunds';
import type {WithdrawalHandlers} from './types';
import {getMethodConfig} from './methodConfigs';

/** The page on which a withdrawal goes on. The server decides how it pays, whatever the player has pressed. */
export function getWithdrawalScreen(
  request: WithdrawalRequest,
  {paymentMethod}: Pick<WithdrawalMethodOption, 'paymentMethod'>,
  accounts: WalletCard[],
  asked: Decimal,
  handlers: WithdrawalHandlers,
): ScreenLayout | undefined {
  const {_id: withdrawalRequestId, method} = request;
  if (!withdrawalRequestId) return undefined;
  const {totalAmount, withdrawalAmount} = getWithdrawalAmounts(request, asked);
  const inputs = {withdrawalRequestId, totalAmount, ...handlers};
  return getMethodConfig(method)?.getScreen({request, inputs, withdrawalAmount, paymentMethod, accounts});
}

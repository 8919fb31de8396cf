import type {ScreenLayout} from '@/platform/navigation/types';
import type {WalletCard, WithdrawalRequest} from '@/services/records';
import type {Decimal} from '@/utils';

import type {OfferedMethod} from './methods';
import {amountsOf} from './refunds';
import type {WithdrawalHandlers} from './types';
import {getMethodConfig} from './methodConfigs';

/** The page on which a withdrawal goes on. The server decides how it pays, whatever the player has pressed. */
export function getWithdrawalScreen(
  request: WithdrawalRequest,
  {paymentMethod}: Pick<OfferedMethod, 'paymentMethod'>,
  accounts: WalletCard[],
  asked: Decimal,
  handlers: WithdrawalHandlers,
): ScreenLayout | undefined {
  const {_id: withdrawalRequestId, method} = request;
  if (!withdrawalRequestId) return undefined;
  const {totalAmount, withdrawalAmount} = amountsOf(request, asked);
  const inputs = {withdrawalRequestId, totalAmount, ...handlers};
  return getMethodConfig(method)?.page({request, inputs, withdrawalAmount, paymentMethod, accounts});
}

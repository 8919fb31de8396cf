import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentMethodType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNavigation} from '@/navigation';
import type {WalletCard} from '@/services/records';

import {getWithdrawalAmounts} from './refunds';
import type {WithdrawalInputs} from './types';
import {useWithdrawal} from './useWithdrawal';

type Account = {
  paymentMethodId?: string;
  withdrawalEmailAddress?: string;
  /** Unless the server says it. */
  method?: WithdrawalMethods;
  paymentMethodType: PaymentMethodType;
  /** The saved card with this id. */
  card?: WalletCard;
};

/** Names the account that a withdrawal goes to, and shows what becomes of the money then. */
export function useSetWithdrawalAccount({
  withdrawalRequestId,
  totalAmount,
  onSuccess,
  onError,
  onCancel,
}: WithdrawalInputs) {
  const {withdrawalSetAccount, cancelWithdrawal, isLoading} = useWithdrawal();
  const {push, isCurrentPage} = useNavigation();

  /** Gives back why the account was not taken. Who has gone elsewhere meanwhile is left alone. */
  const submitAccount = async ({method, paymentMethodType, card, ...account}: Account) => {
    const request = await withdrawalSetAccount({withdrawalRequestId, ...account});
    if (!isCurrentPage()) return undefined;
    if (request.error) return request.error;
    await push({
      name: NAVIGATION_SCREENS.WALLET.WITHDRAWAL_REFUNDS,
      inputs: {
        withdrawalRequestId,
        ...getWithdrawalAmounts(request, totalAmount),
        withdrawalMethod: method ?? request.method,
        withdrawalPaymentMethodType: paymentMethodType,
        withdrawalPaymentMethod: card,
        refunds: request.refunds,
        onSuccess,
        onError,
        onCancel,
      },
    });
  };

  return {submitAccount, cancelWithdrawal, isLoading};
}

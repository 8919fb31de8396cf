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
  /** Defaults to the method in the server's response. */
  method?: WithdrawalMethods;
  paymentMethodType: PaymentMethodType;
  /** The saved card with the ID `paymentMethodId`. */
  card?: WalletCard;
};

/** Sets the account that a withdrawal is paid to, and opens the confirmation screen. */
export function useSetWithdrawalAccount({
  withdrawalRequestId,
  totalAmount,
  onSuccess,
  onError,
  onCancel,
}: WithdrawalInputs) {
  const {withdrawalSetAccount, cancelWithdrawal, isLoading} = useWithdrawal();
  const {push, isCurrentPage} = useNavigation();

  /** Returns the error if the request fails. Ignores the response if the player has left the screen. */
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
    return undefined;
  };

  return {submitAccount, cancelWithdrawal, isLoading};
}

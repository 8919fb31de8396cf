import {PaymentMethodType} from '@/constants/schema';
import {useNavigation} from '@/navigation';
import {useRunOnce, type OperationError} from '@/utils';

import type {WithdrawalInputs} from './types';
import {useSetWithdrawalAccount} from './useSetWithdrawalAccount';

/**
 * Continues the withdrawal when the payout page is finished. The page can report several results, so only the first one
 * counts.
 */
export function useFinishPayoutPage(withdrawal: WithdrawalInputs) {
  const {submitAccount, cancelWithdrawal} = useSetWithdrawalAccount(withdrawal);
  const {pop, isCurrentPage} = useNavigation();
  const {runOnce, hasRun} = useRunOnce();

  const submitSavedAccount = async () => {
    const error = await submitAccount({paymentMethodType: PaymentMethodType.ACH});
    if (error) await cancelAndClose(error);
  };

  const cancelAndClose = async (error?: OperationError) => {
    await cancelWithdrawal(withdrawal.withdrawalRequestId);
    if (!isCurrentPage()) return;
    withdrawal.onError(error);
    await pop();
  };

  return {
    isFinished: hasRun,
    /** Call when the page has saved the player's account. Opens the confirmation screen. */
    handleAccountSaved: () => runOnce(submitSavedAccount),
    /** Call when the page shows an error. Cancels the withdrawal and closes the screen. */
    handlePageError: () => runOnce(cancelAndClose),
  };
}

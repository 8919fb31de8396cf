import type {WithdrawalMethods} from '@/constants/payments';
import {usePaymentService} from '@/services';
import {selectUserEmail, store, useAppDispatch} from '@/store';
import {setHasRequestedWithdrawal} from '@/store/settings';
import {useOperation} from '@/utils';

type Account = {
  withdrawalRequestId: string;
  /** ID of a saved card, or of an account with the payment provider. */
  paymentMethodId?: string;
  /** Defaults to the player's own email address. */
  withdrawalEmailAddress?: string;
};

/**
 * API for withdrawals. Create one, set the account that receives the money, then confirm or cancel it. No money moves
 * until the withdrawal is confirmed.
 */
export function useWithdrawal() {
  const paymentService = usePaymentService();
  const dispatch = useAppDispatch();

  const steps = useOperation({
    withdrawalCreate: (request: {amount: string; method: WithdrawalMethods}) =>
      paymentService.withdrawalCreate(request),
    withdrawalSetAccount: ({withdrawalRequestId, paymentMethodId, withdrawalEmailAddress}: Account) =>
      paymentService.withdrawalSetAccount({
        withdrawalId: withdrawalRequestId,
        emailAddress: withdrawalEmailAddress || selectUserEmail(store.getState()),
        paymentMethodId,
      }),
    withdrawalConfirm: async ({withdrawalRequestId}: {withdrawalRequestId: string}) => {
      try {
        await paymentService.withdrawalConfirm({withdrawalId: withdrawalRequestId});
      } finally {
        dispatch(setHasRequestedWithdrawal());
      }
    },
  });
  // A separate operation so that `isLoading` doesn't include cancellations.
  const {cancelWithdrawal} = useOperation({
    cancelWithdrawal: async (withdrawalRequestId: string) => {
      await paymentService.withdrawalCancel(withdrawalRequestId);
    },
  });
  return Object.assign(steps, {cancelWithdrawal});
}

import type {WithdrawalMethods} from '@/constants/payments';
import {usePaymentService} from '@/services';
import {selectUserEmail, store, useAppDispatch} from '@/store';
import {setHasRequestedWithdrawal} from '@/store/settings';
import {useOperation} from '@/utils';

type Account = {
  withdrawalRequestId: string;
  /** A saved card, or an account that is known to its provider. */
  paymentMethodId?: string;
  /** The player's own address unless given. */
  withdrawalEmailAddress?: string;
};

/**
 * The steps of a withdrawal: a request for an amount, the account that it goes to, and the player's yes or no. No money
 * moves before the yes.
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
  // Apart, since `isLoading` doesn't count it.
  const {cancelWithdrawal} = useOperation({
    cancelWithdrawal: async (withdrawalRequestId: string) => {
      await paymentService.withdrawalCancel(withdrawalRequestId);
    },
  });
  return Object.assign(steps, {cancelWithdrawal});
}

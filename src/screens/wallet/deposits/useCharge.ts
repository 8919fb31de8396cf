import type {DepositResult} from '@/navigation';
import {payOnce, type PaymentOutcome} from '@/screens/shared/pendingPayments/payOnce';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {useConfigService} from '@/services';
import type {ChargeResponse} from '@/services/records';
import {isSignedInAs} from '@/store';
import {withTimeout, type RequestResult} from '@/utils';

import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {pendingDepositError, rejectedDepositError} from './depositErrors';
import {toNewPayment} from './toNewPayment';
import type {Deposit, DepositFailure} from './types';
import {useChargeViaBank} from './useChargeViaBank';
import {useRecordDeposit} from './useRecordDeposit';

/** How long the success message waits for the new balance, in milliseconds. */
const balanceTimeout = 3000;

type OutcomeHandlers = {
  handleSuccess: (result: DepositResult) => Promise<void>;
  handleError: (failure: DepositFailure) => Promise<void>;
};

/**
 * Charges deposits and reports their outcome. An unknown outcome counts as pending, not failed, so players don't pay
 * again.
 */
export function useCharge({handleSuccess, handleError}: OutcomeHandlers) {
  const configService = useConfigService();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const recordDeposit = useRecordDeposit();

  const reportSuccess = async ({amount, paymentMethod, playerId}: Deposit) => {
    const balanceResult = await withTimeout(fetchWalletBalance(), balanceTimeout).catch(() => undefined);
    if (!balanceResult || balanceResult.error) void fetchWithRetry(fetchWalletBalance);
    if (!isSignedInAs(playerId)) return;
    recordDeposit({amount, method: paymentMethod});
    await handleSuccess({amount: amount.toString(), balanceUpdateFailure: Boolean(balanceResult?.error)});
  };

  const reportOutcome = async (deposit: Deposit, outcome: PaymentOutcome) => {
    if (outcome.status === 'completed') return reportSuccess(deposit);
    if (outcome.status === 'failed') return handleError({error: outcome.error});

    // Refetch the balance, because the old one would suggest that nothing was charged.
    void fetchWithRetry(fetchWalletBalance);
    if (outcome.status === 'rejected') return handleError({error: rejectedDepositError});
    return handleError({error: pendingDepositError, exitDepositScreen: true});
  };

  /** Charges a card or a PayPal order. For bank deposits, use `chargeViaBank`. */
  const charge = (deposit: Deposit, sendCharge: () => Promise<RequestResult<Partial<ChargeResponse>>>) =>
    payOnce(toNewPayment(deposit), {
      existingIds: deposit.existingIds,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error, _id} = await sendCharge();
        if (error) throw error;
        return {transactionId: _id};
      },
      showOutcome: outcome => reportOutcome(deposit, outcome),
    });

  const {chargeViaBank} = useChargeViaBank({reportOutcome, handleError});

  return {charge, chargeViaBank};
}

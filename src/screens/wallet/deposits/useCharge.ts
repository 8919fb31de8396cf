import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNavigation, type DepositResult} from '@/navigation';
import {mayStillArrive} from '@/screens/shared/pendingPayments/paymentLookup';
import {getPendingPayment, updatePayment} from '@/screens/shared/pendingPayments/pendingPayments';
import {payOnce, type PaymentOutcome} from '@/screens/shared/pendingPayments/payOnce';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {useConfigService} from '@/services';
import type {ChargeResponse} from '@/services/records';
import {isSignedInAs} from '@/store';
import {maxProcessingTime} from '@/store/payments';
import {withTimeout, type RequestResult} from '@/utils';

import {useFetchWalletBalance} from '../useFetchWalletBalance';
import {bankPaymentError, pendingDepositError, rejectedDepositError} from './depositErrors';
import {openBankPage, type BankPage, type BankPageResult} from './openBankPage';
import type {Deposit, DepositFailure} from './types';
import {useRecordDeposit} from './useRecordDeposit';

/** How long the success message waits for the new balance, in milliseconds. */
const balanceTimeout = 3000;

/** How long the player may take to pay on a bank's page, in milliseconds. */
const maxBankPageTime = 10 * 60_000;

type OutcomeHandlers = {
  handleSuccess: (result: DepositResult) => Promise<void>;
  handleError: (failure: DepositFailure) => Promise<void>;
};

const toNewPayment = ({amount, paymentMethod, playerId}: Deposit) => ({
  kind: 'deposit' as const,
  method: paymentMethod,
  amount: amount.toNumber(),
  playerId,
});

/**
 * Charges deposits and reports their outcome. Deposits with an unknown outcome are reported as pending instead of
 * failed, so that players don't pay again.
 */
export function useCharge({handleSuccess, handleError}: OutcomeHandlers) {
  const {isOpen, popToThisScreen, push} = useNavigation();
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

    // Refetches the balance, because the old one would suggest that nothing was charged.
    void fetchWithRetry(fetchWalletBalance);
    if (outcome.status === 'rejected') return handleError({error: rejectedDepositError});
    return handleError({error: pendingDepositError, exitDepositScreen: true});
  };

  /** Charges a card or PayPal order with `sendCharge`. */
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

  /** Opens the bank's page, where the player pays. A payment may arrive even if the page reports an error or closes. */
  const chargeViaBank = (deposit: Deposit, page: Omit<BankPage, 'onMayBePayingChange'>) => {
    let pageStatus: BankPageResult['status'] | undefined;

    return payOnce(toNewPayment(deposit), {
      existingIds: deposit.existingIds,
      delays: configService.getValue('defaults.settings.polling.moneylineTransactions', [2000, 2000, 2000]),
      send: async paymentId => {
        // No payment can arrive before the player taps something on the page, so the deadline is 0 until then.
        const setMayBePaying = (mayBePaying: boolean) =>
          updatePayment(paymentId, {processingDeadline: mayBePaying ? Date.now() + maxBankPageTime : 0});
        setMayBePaying(false);
        const result = await openBankPage({...page, onMayBePayingChange: setMayBePaying});
        pageStatus = result.status;

        const payment = getPendingPayment(paymentId);
        const wasPayingWhenClosed = payment && mayStillArrive(payment);
        const mayHavePaid = result.status !== 'closed' || wasPayingWhenClosed;
        if (mayHavePaid) updatePayment(paymentId, {processingDeadline: Date.now() + maxProcessingTime});

        if (result.status !== 'complete') return {hasClosedPage: true};
        void push({name: NAVIGATION_SCREENS.WALLET.PAYMENT_PROCESSING});
        return {transactionId: result.paymentIdentifier};
      },
      // If the outcome is unconfirmed, `payOnce` saves the returned value as the reported status.
      showOutcome: async outcome => {
        if (pageStatus === 'closed') return 'abandoned';
        if (pageStatus === 'complete') {
          if (isOpen()) await popToThisScreen();
          return reportOutcome(deposit, outcome);
        }
        await handleError({error: bankPaymentError});
        return 'failed';
      },
    });
  };

  return {charge, chargeViaBank};
}

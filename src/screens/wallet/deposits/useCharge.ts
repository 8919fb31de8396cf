import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNavigation, type DepositResult} from '@/navigation';
import {updatePayment} from '@/screens/shared/pendingPayments/pendingPayments';
import {toLookupStatus} from '@/screens/shared/pendingPayments/paymentLookup';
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

/** How long a payment on a bank's page can take after the player's last tap, in milliseconds. */
const maxBankPageTime = 10 * 60_000;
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
  const {isOpen, popToThisScreen, push} = useNavigation();
  const configService = useConfigService();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const recordDeposit = useRecordDeposit();

  /** Charges a card or a PayPal order. */
  const charge = (deposit: Deposit, sendCharge: () => Promise<RequestResult<Partial<ChargeResponse>>>) =>
    payOnce(toNewPayment(deposit), {
      existingIds: deposit.existingIds,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error, _id, status} = await sendCharge();
        if (error) throw error;
        const isDeclined = toLookupStatus(status) === 'rejected';
        return {transactionId: _id, lookup: isDeclined ? {status: 'rejected'} : undefined};
      },
      showOutcome: outcome => reportOutcome(deposit, outcome),
    });

  /** Lets the player pay on a bank's page. They may have paid even if the page reports an error or closes. */
  const chargeViaBank = (deposit: Deposit, page: Omit<BankPage, 'onMayBePayingChange'>) => {
    /** Stays `error` if the page can't be opened. */
    let pageStatus: BankPageResult['status'] = 'error';

    return payOnce(toNewPayment(deposit), {
      existingIds: deposit.existingIds,
      delays: configService.getValue('defaults.settings.polling.moneylineTransactions', [2000, 2000, 2000]),
      send: async paymentId => {
        let mayBePaying = false;
        const setMayBePaying = (newValue: boolean) => {
          mayBePaying = newValue;
          // No payment can arrive before the player taps something on the page.
          updatePayment(paymentId, {processingDeadline: mayBePaying ? Date.now() + maxBankPageTime : 0});
        };
        setMayBePaying(false);
        const result = await openBankPage({...page, onMayBePayingChange: setMayBePaying});

        pageStatus = result.status;
        const mayHavePaid = pageStatus !== 'closed' || mayBePaying;
        if (mayHavePaid) updatePayment(paymentId, {processingDeadline: Date.now() + maxProcessingTime});
        // Skip the lookup so that the player doesn't have to wait.
        if (result.status !== 'complete') return {lookup: {status: 'notFound'}};
        void push({name: NAVIGATION_SCREENS.WALLET.PAYMENT_PROCESSING});
        return {transactionId: result.paymentIdentifier};
      },
      // If the outcome isn't final, `payOnce` saves the payment with the returned status.
      showOutcome: async outcome => {
        if (pageStatus === 'closed') return 'abandoned';
        if (pageStatus === 'error') {
          await handleError({error: bankPaymentError});
          return 'failed';
        }
        if (isOpen()) await popToThisScreen();
        return reportOutcome(deposit, outcome);
      },
    });
  };

  const reportOutcome = async (deposit: Deposit, outcome: PaymentOutcome) => {
    if (outcome.status === 'completed') return reportSuccess(deposit);
    if (outcome.status === 'failed') return handleError({error: outcome.error});

    // Refetch the balance, because the old one would suggest that nothing was charged.
    void fetchWithRetry(fetchWalletBalance);
    if (outcome.status === 'rejected') return handleError({error: rejectedDepositError});
    return handleError({error: pendingDepositError, exitDepositScreen: true});
  };

  const reportSuccess = async ({amount, paymentMethod, playerId}: Deposit) => {
    const balanceResult = await withTimeout(fetchWalletBalance(), balanceTimeout).catch(() => undefined);
    if (!balanceResult || balanceResult.error) void fetchWithRetry(fetchWalletBalance);
    if (!isSignedInAs(playerId)) return;
    recordDeposit({amount, method: paymentMethod});
    await handleSuccess({amount: amount.toString(), balanceUpdateFailure: Boolean(balanceResult?.error)});
  };

  return {charge, chargeViaBank};
}

/** Converts a deposit to the format that `payOnce` expects. */
const toNewPayment = ({amount, paymentMethod, playerId}: Deposit) => ({
  kind: 'deposit' as const,
  method: paymentMethod,
  amount: amount.toNumber(),
  playerId,
});

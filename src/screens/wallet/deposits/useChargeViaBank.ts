import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useNavigation} from '@/navigation';
import {mayStillArrive} from '@/screens/shared/pendingPayments/paymentLookup';
import {getPendingPayment, updatePayment} from '@/screens/shared/pendingPayments/pendingPayments';
import {payOnce, type PaymentOutcome} from '@/screens/shared/pendingPayments/payOnce';
import {useConfigService} from '@/services';
import {maxProcessingTime} from '@/store/payments';

import {bankPaymentError} from './depositErrors';
import {openBankPage, type BankPage, type BankPageResult} from './openBankPage';
import {toNewPayment} from './toNewPayment';
import type {Deposit, DepositFailure} from './types';

/** How long a payment on a bank's page can take, in milliseconds. */
const maxBankPageTime = 10 * 60_000;

type OutcomeHandlers = {
  reportOutcome: (deposit: Deposit, outcome: PaymentOutcome) => Promise<void>;
  handleError: (failure: DepositFailure) => Promise<void>;
};

/** Handles deposits made on a bank's page. A payment may go through even if the page reports an error or closes. */
export function useChargeViaBank({reportOutcome, handleError}: OutcomeHandlers) {
  const {isOpen, popToThisScreen, push} = useNavigation();
  const configService = useConfigService();

  const chargeViaBank = (deposit: Deposit, page: Omit<BankPage, 'onMayBePayingChange'>) => {
    /** Stays `error` if the page can't be opened. */
    let pageStatus: BankPageResult['status'] = 'error';

    return payOnce(toNewPayment(deposit), {
      existingIds: deposit.existingIds,
      delays: configService.getValue('defaults.settings.polling.moneylineTransactions', [2000, 2000, 2000]),
      send: async paymentId => {
        setDeadlineWhilePageIsOpen(paymentId, false);
        const result = await openBankPage({
          ...page,
          onMayBePayingChange: mayBePaying => setDeadlineWhilePageIsOpen(paymentId, mayBePaying),
        });
        pageStatus = result.status;
        setDeadlineAfterPageCloses(paymentId, result.status);

        // Skip the lookup so that the player doesn't have to wait.
        if (result.status !== 'complete') return {lookup: {status: 'notFound'}};
        void push({name: NAVIGATION_SCREENS.WALLET.PAYMENT_PROCESSING});
        return {transactionId: result.paymentIdentifier};
      },
      // If the outcome isn't final, `payOnce` saves the payment with the returned status.
      showOutcome: async outcome => {
        switch (pageStatus) {
          case 'complete':
            if (isOpen()) await popToThisScreen();
            return reportOutcome(deposit, outcome);
          case 'error':
            await handleError({error: bankPaymentError});
            return 'failed';
          case 'closed':
            return 'abandoned';
        }
      },
    });
  };

  return {chargeViaBank};
}

/** Sets the deadline to 0 until the player taps something on the page, because no payment can arrive before that. */
function setDeadlineWhilePageIsOpen(paymentId: string, mayBePaying: boolean) {
  const processingDeadline = mayBePaying ? Date.now() + maxBankPageTime : 0;
  updatePayment(paymentId, {processingDeadline});
}

/** Gives the payment time to arrive, unless the player closed the page without paying. */
function setDeadlineAfterPageCloses(paymentId: string, pageStatus: BankPageResult['status']) {
  const payment = getPendingPayment(paymentId);
  const wasPayingWhenClosed = payment && mayStillArrive(payment);
  const mayHavePaid = pageStatus !== 'closed' || wasPayingWhenClosed;
  if (mayHavePaid) updatePayment(paymentId, {processingDeadline: Date.now() + maxProcessingTime});
}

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
import type {Deposit, DepositOutcome} from './types';
import {useRecordDeposit} from './useRecordDeposit';

/** Who waits for the new balance is told without it. */
const balanceLimit = 3000;

/** As long as a visit to a bank's page may take, in milliseconds. */
const visitTime = 10 * 60_000;

/** What the page of a bank has told before it closed. */
export type BankPageResult = {status: 'complete'; paymentIdentifier?: string} | {status: 'error' | 'closed'};

function failureOf(ending: PaymentOutcome): DepositOutcome {
  if (ending.status === 'failed') return {error: ending.error};
  if (ending.status === 'rejected') return {error: rejectedDepositError};
  return {error: pendingDepositError, exitDepositScreen: true};
}

/**
 * Takes the money and follows it until it has arrived. From the moment it may have moved, whatever can't be seen
 * completed is told as pending: who hears of a failure pays again.
 */
export function useCharge(conclude: (ending: DepositOutcome) => Promise<unknown>) {
  const configService = useConfigService();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const recordDeposit = useRecordDeposit();

  const paymentOf = ({amount, paymentMethod, playerId}: Deposit) => ({
    kind: 'deposit' as const,
    method: paymentMethod,
    amount: amount.toNumber(),
    playerId,
  });

  /** One that can't be had at once comes later. */
  const readNewBalance = async () => {
    const outcome = await withTimeout(fetchWalletBalance(), balanceLimit).catch(() => undefined);
    if (!outcome || outcome.error) void fetchWithRetry(fetchWalletBalance);
    return {error: outcome?.error};
  };

  const tellMade = async ({amount, paymentMethod, playerId}: Deposit) => {
    const {error} = await readNewBalance();
    if (!isSignedInAs(playerId)) return;
    recordDeposit({amount, method: paymentMethod});
    await conclude({success: {amount: amount.toString(), balanceUpdateFailure: Boolean(error)}});
  };

  const tell = async (deposit: Deposit, ending: PaymentOutcome) => {
    if (ending.status === 'completed') return tellMade(deposit);
    // The old balance would say that nothing was paid.
    if (ending.status !== 'failed') void fetchWithRetry(fetchWalletBalance);
    await conclude(failureOf(ending));
  };

  const charge = (deposit: Deposit, send: () => Promise<RequestResult<Partial<ChargeResponse>>>) =>
    payOnce(paymentOf(deposit), {
      existingIds: deposit.earlier,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error, _id} = await send();
        if (error) throw error;
        return {transactionId: _id};
      },
      showOutcome: ending => tell(deposit, ending),
    });

  /** The player pays on the bank's own page, where they may have done so whatever it tells. */
  const chargeViaBank = (
    deposit: Deposit,
    askBank: (onUse: (mayBePaying: boolean) => void) => Promise<BankPageResult>,
    processing: {show: () => unknown; hide: () => Promise<unknown>},
  ) => {
    let told: BankPageResult['status'];
    return payOnce(paymentOf(deposit), {
      existingIds: deposit.earlier,
      delays: configService.getValue('defaults.settings.polling.moneylineTransactions', [2000, 2000, 2000]),
      send: async id => {
        const mayBePaying = (isUsed: boolean) =>
          updatePayment(id, {processingDeadline: isUsed ? Date.now() + visitTime : 0});
        mayBePaying(false);
        const answer = await askBank(mayBePaying);
        told = answer.status;
        const payment = getPendingPayment(id);
        if (told !== 'closed' || (payment && mayStillArrive(payment))) {
          updatePayment(id, {processingDeadline: Date.now() + maxProcessingTime});
        }
        if (answer.status !== 'complete') return {hasClosedPage: true};
        processing.show();
        return {transactionId: answer.paymentIdentifier};
      },
      showOutcome: async ending => {
        if (told === 'closed') return 'abandoned';
        if (told === 'complete') {
          await processing.hide();
          return tell(deposit, ending);
        }
        await conclude({error: bankPaymentError});
        return 'failed';
      },
    });
  };

  return {charge, chargeViaBank};
}

import {PaymentMethod} from '@/constants/payments';
import {PaymentTransactionStatuses} from '@/constants/schema';
import {paymentService} from '@/services/PaymentService';
import type {DepositDetails, PendingPayment, WithdrawalDetails} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {fetchRecordsSince, fetchTransactions} from './fetchRecords';
import {findPaidEntry} from './findPaidEntry';
import {matchTransaction, type PaymentLookup} from './paymentLookup';
import {getOtherPendingPayments} from './pendingPayments';

/** Looks up a payment on the backend. Never throws. If a request fails, the status is `unavailable`. */
export async function findPayment(payment: PendingPayment): Promise<PaymentLookup> {
  try {
    switch (payment.kind) {
      case 'entry':
        return await findPaidEntry(payment);
      case 'deposit':
        return await findDeposit(payment);
      case 'withdrawal':
        return await findWithdrawal(payment);
    }
  } catch {
    return {status: 'unavailable'};
  }
}

async function findWithdrawal(payment: PendingPayment & WithdrawalDetails): Promise<PaymentLookup> {
  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  return matchTransaction(payment, transactions, getOtherPendingPayments(payment));
}

/**
 * Gets the status from the payment service if it has accepted the deposit. Otherwise, or if that fails, searches the
 * player's transactions.
 */
async function findDeposit(payment: PendingPayment & DepositDetails): Promise<PaymentLookup> {
  const {playerId, method, transactionId: idOfAcceptedDeposit, reportedStatus} = payment;
  // Don't request the status of a completed deposit again. It's kept only until its transaction is listed.
  const isOnlyWaitingForListing = reportedStatus === 'completed';
  if (idOfAcceptedDeposit && !isOnlyWaitingForListing) {
    const status = await fetchDepositStatus(playerId, method, idOfAcceptedDeposit);
    if (status) return {status};
  }

  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  const lookup = matchTransaction(payment, transactions, getOtherPendingPayments(payment));
  const willBeListedLater = idOfAcceptedDeposit && lookup.status === 'notFound';
  return willBeListedLater ? {status: 'pending'} : lookup;
}

/**
 * Fetches the status of a deposit from the payment service. Returns undefined if the deposit is unknown or the request
 * fails.
 */
async function fetchDepositStatus(userId: string, method: PaymentMethod, transactionId: string) {
  const request =
    method === PaymentMethod.MONEYLINE
      ? paymentService.getTransactionByTransactionId({userId, pnmPaymentIdentifier: transactionId})
      : paymentService.getTransaction({userId, transactionId});
  const response = await withTimeout(request, readTimeout).catch(() => undefined);
  switch (response?.status) {
    case PaymentTransactionStatuses.completed:
      return 'completed';
    case PaymentTransactionStatuses.pending:
      return 'pending';
    case PaymentTransactionStatuses.failed:
    case PaymentTransactionStatuses.denied:
      return 'rejected';
    default:
      return undefined;
  }
}

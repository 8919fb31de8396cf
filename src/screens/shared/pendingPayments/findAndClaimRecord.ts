import {PaymentMethod} from '@/constants/payments';
import {PaymentTransactionStatuses} from '@/constants/schema';
import {paymentService} from '@/services/PaymentService';
import type {DepositDetails, PendingPayment, WithdrawalDetails} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {fetchRecordsSince, fetchTransactions} from './fetchRecords';
import {findPaidEntry} from './findPaidEntry';
import {matchTransaction, type PaymentLookup} from './paymentLookup';
import {claimRecord, getSimilarPayments} from './pendingPayments';

/**
 * Looks up a payment on the backend, and claims its transaction or entry. Never throws. The status is `unavailable` if a
 * request fails, or if another payment has claimed the record during the lookup.
 */
export async function findAndClaimRecord(payment: PendingPayment): Promise<PaymentLookup> {
  const lookup = await findRecord(payment).catch((): PaymentLookup => ({status: 'unavailable'}));
  if (!lookup.recordId) return lookup;
  const isOwnRecord = claimRecord(payment.id, lookup.recordId);
  return isOwnRecord ? lookup : {status: 'unavailable'};
}

function findRecord(payment: PendingPayment) {
  switch (payment.kind) {
    case 'entry':
      return findPaidEntry(payment);
    case 'deposit':
      return findDeposit(payment);
    case 'withdrawal':
      return findWithdrawal(payment);
  }
}

async function findWithdrawal(payment: PendingPayment & WithdrawalDetails): Promise<PaymentLookup> {
  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  return matchTransaction(payment, transactions, getSimilarPayments(payment));
}

/**
 * Gets the status from the payment service if it has accepted the deposit. Otherwise, or if that fails, searches the
 * player's transactions.
 */
async function findDeposit(payment: PendingPayment & DepositDetails): Promise<PaymentLookup> {
  const {playerId, method, transactionId, reportedStatus} = payment;
  // A completed deposit is kept only until its transaction is listed.
  const isProcessing = transactionId && reportedStatus !== 'completed';
  if (isProcessing) {
    const status = await fetchDepositStatus(playerId, method, transactionId);
    if (status) return {status};
  }

  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  const lookup = matchTransaction(payment, transactions, getSimilarPayments(payment));
  const willBeListedLater = isProcessing && lookup.status === 'notFound';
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

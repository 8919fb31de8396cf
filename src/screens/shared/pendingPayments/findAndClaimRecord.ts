import {PaymentMethod} from '@/constants/payments';
import {paymentService} from '@/services/PaymentService';
import type {DepositDetails, PendingPayment, WithdrawalDetails} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {fetchRecordsSince, fetchTransactions} from './fetchRecords';
import {findPaidEntry} from './findPaidEntry';
import {matchTransaction, toLookupStatus, type PaymentLookup} from './paymentLookup';
import {claimRecord, getClaimedRecord, getSimilarPayments} from './pendingPayments';

/**
 * Looks up a payment on the backend, and claims its transaction or entry. Never throws. If the payment can't be looked
 * up, the status is `unavailable`.
 */
export async function findAndClaimRecord(payment: PendingPayment): Promise<PaymentLookup> {
  const lookup = await findRecord(payment).catch((): PaymentLookup => ({status: 'unavailable'}));
  const {status, recordId} = lookup;
  // The payment service returns the status of a deposit without its transaction.
  if (!recordId && status !== 'notFound') return lookup;

  if (recordId && !getClaimedRecord(payment.id)) claimRecord(payment.id, recordId);
  // In the meantime, another lookup may have claimed the record for a similar payment, or another one for this payment.
  // If there is no record yet, both IDs are undefined.
  const isOutdated = recordId !== getClaimedRecord(payment.id);
  return isOutdated ? {status: 'unavailable'} : lookup;
}

async function findRecord(payment: PendingPayment): Promise<PaymentLookup> {
  if (payment.kind === 'entry') return findPaidEntry(payment);
  // Only completed deposits and withdrawals have a transaction.
  const recordId = getClaimedRecord(payment.id);
  if (recordId) return {status: 'completed', recordId};
  return payment.kind === 'deposit' ? findDeposit(payment) : findWithdrawal(payment);
}

async function findWithdrawal(payment: PendingPayment & WithdrawalDetails): Promise<PaymentLookup> {
  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  return matchTransaction(payment, transactions, getSimilarPayments(payment));
}

/**
 * Gets the status from the payment service if the transaction ID is known. Otherwise, or if that fails, searches the
 * player's transactions.
 */
async function findDeposit(payment: PendingPayment & DepositDetails): Promise<PaymentLookup> {
  const {playerId, method, transactionId, wasReportedPending, reportedStatus} = payment;
  // A completed deposit is kept only until its transaction is listed.
  const isProcessing = (transactionId || wasReportedPending) && reportedStatus !== 'completed';
  if (isProcessing && transactionId) {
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
  return toLookupStatus(response?.status);
}

import {PaymentMethod} from '@/constants/payments';
import {EntryStatus, PaymentTransactionStatuses} from '@/constants/schema';
import {contestService} from '@/services/ContestService';
import {paymentService} from '@/services/PaymentService';
import type {CreatedEntry} from '@/services/records';
import type {DepositDetails, EntryDetails, PendingPayment, WithdrawalDetails} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {matchEntry, matchTransaction, type PaymentLookup} from './paymentLookup';
import {fetchActiveEntries, fetchSettledEntries, fetchRecordsSince, fetchTransactions} from './fetchRecords';
import {getPendingPayments} from './pendingPayments';

/** Entries with a status in neither of these two lists are pending. */
const acceptedStatuses: string[] = [
  EntryStatus.active,
  EntryStatus.open,
  EntryStatus.upcoming,
  EntryStatus.closed,
];
const rejectedStatuses: string[] = [EntryStatus.rejected, EntryStatus.canceled];

/** Looks a payment up at the backend. Never throws: if a request fails, the status is `unavailable`. */
export async function findPayment(payment: PendingPayment): Promise<PaymentLookup> {
  try {
    return await (payment.kind === 'entry' ? findPaidEntry(payment) : findDepositOrWithdrawal(payment));
  } catch {
    return {status: 'unavailable'};
  }
}

async function findPaidEntry(payment: PendingPayment & EntryDetails): Promise<PaymentLookup> {
  if (payment.entryId) return fetchEntryStatus(payment, payment.entryId);
  const activeEntries = await fetchActiveEntries();
  let lookup = matchEntry(payment, activeEntries, getOtherPayments(payment));
  if (lookup.status === 'notFound') {
    // Searches the settled entries too, because the games may already be over.
    const settledEntries = await fetchRecordsSince(payment, fetchSettledEntries);
    lookup = matchEntry(payment, settledEntries, getOtherPayments(payment));
  }
  return lookup.recordId ? fetchEntryStatus(payment, lookup.recordId) : lookup;
}

/** Fetches the status of an entry that is known to exist. */
async function fetchEntryStatus(
  {contestId, amount}: PendingPayment & EntryDetails,
  entryId: string,
): Promise<PaymentLookup> {
  const request = withTimeout(contestService.getPendingEntry({contestId, entryId}), readTimeout);
  const response = await request.catch(() => undefined);
  // Treats the entry as pending if the server doesn't return it, because it exists and was paid for.
  const pendingEntry: CreatedEntry = {_id: entryId, entryStatus: EntryStatus.pending, entryFee: amount};
  const entry = response?.entry ?? pendingEntry;
  const isRejected = rejectedStatuses.includes(entry.entryStatus);
  if (isRejected) return {status: 'rejected', recordId: entryId};
  const isAccepted = acceptedStatuses.includes(entry.entryStatus);
  return {status: isAccepted ? 'completed' : 'pending', recordId: entryId, entry};
}

async function findDepositOrWithdrawal(
  payment: PendingPayment & (DepositDetails | WithdrawalDetails),
): Promise<PaymentLookup> {
  const transactionId = payment.kind === 'deposit' ? payment.transactionId : undefined;
  // If the deposit was already reported as completed, the app only waits until the list of transactions contains it.
  const wasReportedAsCompleted = payment.reportedStatus === 'completed';
  if (payment.kind === 'deposit' && transactionId && !wasReportedAsCompleted) {
    const status = await fetchDepositStatus(payment.playerId, payment.method, transactionId);
    switch (status) {
      case PaymentTransactionStatuses.completed:
        return {status: 'completed'};
      case PaymentTransactionStatuses.failed:
      case PaymentTransactionStatuses.denied:
        return {status: 'rejected'};
      case PaymentTransactionStatuses.pending:
        return {status: 'pending'};
    }
  }
  const transactions = await fetchRecordsSince(payment, fetchTransactions);
  const lookup = matchTransaction(payment, transactions, getOtherPayments(payment));
  // The payment service has accepted the deposit, so it will appear in the list later.
  const isNotListedYet = transactionId && lookup.status === 'notFound';
  if (isNotListedYet) return {status: 'pending'};
  return lookup;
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
  return response?.status;
}

/** Returns the player's other pending payments of the same kind. */
const getOtherPayments = (payment: PendingPayment) =>
  getPendingPayments(payment.kind).filter(({id}) => id !== payment.id);

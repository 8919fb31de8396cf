import {EntryStatus} from '@/constants/schema';
import {contestService} from '@/services/ContestService';
import type {CreatedEntry} from '@/services/records';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {fetchActiveEntries, fetchRecordsSince, fetchSettledEntries} from './fetchRecords';
import {getPaymentsForSameQuestions, matchEntry, mayStillArrive, type PaymentLookup} from './paymentLookup';
import {getOtherPendingPayments} from './pendingPayments';

type EntryPayment = PendingPayment & EntryDetails;

/** Any status that isn't in one of these two lists counts as pending. */
const acceptedStatuses: string[] = [
  EntryStatus.active,
  EntryStatus.open,
  EntryStatus.upcoming,
  EntryStatus.closed,
];
const rejectedStatuses: string[] = [EntryStatus.rejected, EntryStatus.canceled];

/** Finds the entry that a payment created, and checks whether the server accepted it. */
export async function findPaidEntry(payment: EntryPayment): Promise<PaymentLookup> {
  if (payment.entryId) return fetchEntryStatus(payment, payment.entryId);

  const activeEntries = await fetchActiveEntries();
  const activeMatch = matchEntry(payment, activeEntries, getOtherPendingPayments(payment));
  if (activeMatch.status !== 'notFound') return checkMatch(payment, activeMatch);

  // The games may already be over, so search the settled entries too.
  const settledEntries = await fetchRecordsSince(payment, fetchSettledEntries);
  const otherPayments = getOtherPendingPayments(payment);
  const acceptedEntries = settledEntries.filter(({status}) => status === EntryStatus.closed);
  const acceptedMatch = matchEntry(payment, acceptedEntries, otherPayments);
  const lookup = await checkMatch(payment, acceptedMatch);
  if (lookup.status !== 'notFound' && lookup.status !== 'rejected') return lookup;

  // `existingIds` doesn't contain entries that were rejected before the payment, so compare the dates.
  const matchByDate = matchEntry({...payment, hasAllExistingIds: false}, settledEntries, otherPayments);
  return checkMatch(payment, matchByDate);
}

/** Checks whether the server accepted the entry that was found. */
async function checkMatch(payment: EntryPayment, match: PaymentLookup): Promise<PaymentLookup> {
  if (!match.recordId) return match;
  const lookup = await fetchEntryStatus(payment, match.recordId);
  if (lookup.status === 'completed') return lookup;
  return couldBelongToOtherPayment(payment) ? {status: 'unavailable'} : lookup;
}

/**
 * Returns whether another payment may have created the entry that was found. In that case, the server can still create
 * and accept the entry of this payment.
 */
function couldBelongToOtherPayment(payment: EntryPayment) {
  if (!mayStillArrive(payment)) return false;
  const similarPayments = getPaymentsForSameQuestions(payment, getOtherPendingPayments(payment));
  return similarPayments.some(({entryId}) => !entryId);
}

/** Fetches the status of an entry that is known to exist. */
async function fetchEntryStatus({contestId, amount}: EntryPayment, entryId: string): Promise<PaymentLookup> {
  const request = withTimeout(contestService.getPendingEntry({contestId, entryId}), readTimeout);
  const response = await request.catch(() => undefined);
  // The entry exists and was paid for, so treat it as pending if the request fails.
  const pendingEntry: CreatedEntry = {_id: entryId, entryStatus: EntryStatus.pending, entryFee: amount};
  const entry = response?.entry ?? pendingEntry;

  if (rejectedStatuses.includes(entry.entryStatus)) return {status: 'rejected', recordId: entryId};
  const isAccepted = acceptedStatuses.includes(entry.entryStatus);
  return {status: isAccepted ? 'completed' : 'pending', recordId: entryId, entry};
}

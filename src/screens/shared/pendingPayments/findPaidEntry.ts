import {EntryStatus} from '@/constants/schema';
import {contestService} from '@/services/ContestService';
import type {CreatedEntry} from '@/services/records';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import {readTimeout, withTimeout} from '@/utils';

import {fetchActiveEntries, fetchRecordsSince, fetchSettledEntries} from './fetchRecords';
import {matchEntry, type PaymentLookup} from './paymentLookup';
import {getSimilarPayments} from './pendingPayments';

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
  let match = matchEntry(payment, activeEntries, getSimilarPayments(payment));
  if (match.status === 'notFound') {
    // The games may already be over, so search the settled entries too.
    const settledEntries = await fetchRecordsSince(payment, fetchSettledEntries);
    match = matchEntry(payment, settledEntries, getSimilarPayments(payment));
  }
  return match.recordId ? fetchEntryStatus(payment, match.recordId) : match;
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

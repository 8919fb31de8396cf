import {store} from '@/store';
import {maxProcessingTime, removePayment, type PendingPayment} from '@/store/payments';
import {addCreatedEntry} from '@/store/ui';

import {closeDuplicateWarning} from './duplicateWarning';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment, updatePayment} from './pendingPayments';

/**
 * Removes a payment after the player has seen its outcome, and closes the popup that warns about it.
 *
 * Keeps a completed payment if its record isn't listed yet and a similar payment is pending. For example, suppose that
 * a player deposits $25 twice, and the payment service confirms only the second deposit. If the app removed that
 * deposit, its transaction would later be mistaken for the first one.
 */
export function resolvePendingPayment(id: string, lookup: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (!payment) return;
  closeDuplicateWarning(id);

  const similarPayments = getSimilarPayments(payment);
  const entryId = payment.kind === 'entry' ? payment.entryId : undefined;
  const recordId = lookup.recordId ?? entryId;
  if (recordId) {
    store.dispatch(removePayment({id}));
    excludeRecordFromPayments(recordId, similarPayments);
    // Lookups of later payments ignore created entries. Otherwise, they could find this one if it was rejected.
    if (payment.kind === 'entry') store.dispatch(addCreatedEntry({entryId: recordId}));
    return;
  }

  const isSimilarPaymentOpen = similarPayments.some(({reportedStatus}) => reportedStatus !== 'completed');
  if (lookup.status === 'completed' && isSimilarPaymentOpen) {
    keepUntilRecordIsListed(id);
  } else {
    store.dispatch(removePayment({id}));
  }
}

/** Returns the player's other payments of the same kind and amount. Lookups could mix up their records. */
const getSimilarPayments = ({id, playerId, kind, amount}: PendingPayment) =>
  Object.values(store.getState().payments).filter(
    other => other.id !== id && other.playerId === playerId && other.kind === kind && other.amount === amount,
  );

/** Prevents lookups from matching the record to one of these payments. */
function excludeRecordFromPayments(recordId: string, payments: PendingPayment[]) {
  for (const {id, existingIds} of payments) updatePayment(id, {existingIds: [...existingIds, recordId]});
}

function keepUntilRecordIsListed(id: string) {
  updatePayment(id, {reportedStatus: 'completed', processingDeadline: Date.now() + maxProcessingTime});
}

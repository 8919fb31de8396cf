import type {PendingPayment} from '@/store/payments';

import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {getPendingPayment} from './pendingPayments';

/** Returns whether the player might pay again because they don't know the outcome of this payment. */
export function couldBeDuplicated(payment: PendingPayment) {
  const {reportedStatus} = payment;
  const hasSeenOutcome = reportedStatus === 'completed' || reportedStatus === 'failed';
  if (hasSeenOutcome) return false;
  if (payment.kind !== 'entry') return true;
  // Players can submit several entries at once, so ignore the ones that they know were submitted.
  const isKnownToBeSubmitted = reportedStatus === 'inProgress' || payment.entryId;
  return !isKnownToBeSubmitted;
}

type Progress =
  | 'paid'
  /** The server has created the entry, but hasn't accepted it yet. */
  | 'processing'
  /** The payment failed, or its outcome has been unclear for so long that the app stops looking it up. */
  | 'notPaid'
  /** The payment may still go through, so the player must be warned. */
  | 'unknown'
  /** The next payment can ignore this one. */
  | 'irrelevant';

/** Returns what a lookup says about the payment. */
export function getProgress(payment: PendingPayment, lookup: PaymentLookup): Progress {
  if (lookup.status === 'completed') return 'paid';
  if (lookup.status === 'pending' && lookup.recordId) return 'processing';
  if (isSettled(payment, lookup)) return 'notPaid';

  const wasResolvedDuringLookup = !getPendingPayment(payment.id);
  if (wasResolvedDuringLookup) return 'irrelevant';
  return isDuplicateRisk(payment, lookup) ? 'unknown' : 'irrelevant';
}

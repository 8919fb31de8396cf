import type {PendingPayment} from '@/store/payments';

import {clearUnchangedPicks} from '../entrySubmission/clearSubmittedPicks';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment, updatePayment} from './pendingPayments';

/** Clears the picks of an entry that a lookup has found, so that the player doesn't pay for them again by accident. */
export function clearPicksOfFoundEntry({id}: PendingPayment, {recordId}: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (payment?.kind !== 'entry' || payment.isKnownToPlayer || !recordId) return;
  updatePayment(id, {isKnownToPlayer: true});
  clearUnchangedPicks(payment);
}

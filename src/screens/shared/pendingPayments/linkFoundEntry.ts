import type {PendingPayment} from '@/store/payments';

import {clearUnchangedPicks} from '../entrySubmission/clearSubmittedPicks';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment, linkPaymentToEntry} from './pendingPayments';

/** Links the payment to the entry that a lookup has found, and clears the picks that were submitted with it. */
export function linkFoundEntry({id}: PendingPayment, {recordId}: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (payment?.kind !== 'entry' || payment.entryId || !recordId) return;
  linkPaymentToEntry(id, recordId);
  clearUnchangedPicks(payment);
}

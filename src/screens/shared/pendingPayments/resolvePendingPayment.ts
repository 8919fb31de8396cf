import {store} from '@/store';
import {maxProcessingTime, removePayment} from '@/store/payments';

import {closeDuplicateWarning} from './duplicateWarning';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment, updatePayment} from './pendingPayments';

/**
 * Removes a payment after the player has seen its outcome, and closes the popup that warns about it.
 *
 * Keeps a completed deposit or withdrawal until its transaction is listed and can be claimed, or until it should have
 * been listed. Otherwise, the transaction could later be mistaken for another payment of the same amount.
 */
export function resolvePendingPayment(id: string, {status, recordId}: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (!payment) return;
  closeDuplicateWarning(id);
  const isTransactionMissing = payment.kind !== 'entry' && status === 'completed' && !recordId;
  if (isTransactionMissing) {
    updatePayment(id, {reportedStatus: 'completed', processingDeadline: Date.now() + maxProcessingTime});
  } else {
    store.dispatch(removePayment({id}));
  }
}

import {isSignedInAs, selectClaimedRecords, selectPendingPayments, store} from '@/store';
import {changePayment, type PaymentChange, type PendingPayment} from '@/store/payments';
import {setClaimedRecord} from '@/store/ui';

import {areSimilar} from './paymentLookup';

export const getPendingPayment = (id: string): PendingPayment | undefined => store.getState().payments[id];

/** Returns the signed-in player's pending payments of one kind. */
export const getPendingPayments = (kind: PendingPayment['kind']) =>
  selectPendingPayments(store.getState()).filter(payment => payment.kind === kind);

/** Returns the player's other pending payments whose records could be mistaken for the record of this payment. */
export const getSimilarPayments = (payment: PendingPayment) =>
  getPendingPayments(payment.kind).filter(other => other.id !== payment.id && areSimilar(payment, other));

export const getPendingWithdrawal = (withdrawalId: string) =>
  selectPendingPayments(store.getState()).find(
    payment => payment.kind === 'withdrawal' && payment.withdrawalId === withdrawalId,
  );

export function updatePayment(id: string, change: PaymentChange) {
  store.dispatch(changePayment({id, change}));
}

/** Returns the ID of the payment's transaction or entry, if it was found since the player logged in or started the app. */
export const getClaimedRecord = (id: string) => selectClaimedRecords(store.getState())[id];

/**
 * Assigns a transaction or entry to a payment, so that lookups of similar payments and of later ones ignore it. Does
 * nothing if it belongs to another payment, or if the player has logged out.
 *
 * Set `isCertain` if the server's response to the payment contained the record.
 */
export function claimRecord(id: string, recordId: string, {isCertain = false} = {}) {
  const payment = getPendingPayment(id);
  const isTaken = Object.values(selectClaimedRecords(store.getState())).includes(recordId);
  if (isTaken || !payment || !isSignedInAs(payment.playerId)) return;

  store.dispatch(setClaimedRecord({paymentId: id, recordId}));
  if (payment.kind === 'entry') updatePayment(id, {entryId: recordId});
  for (const other of getSimilarPayments(payment)) {
    updatePayment(other.id, {existingIds: [...other.existingIds, recordId]});
    if (isCertain) continue;
    // Similar payments can't be told apart, so this record may be the other payment's. In that case, the record that is
    // left for the other payment may arrive as late as the one of this payment.
    const processingDeadline = Math.max(other.processingDeadline, payment.processingDeadline);
    updatePayment(other.id, {processingDeadline});
  }
}

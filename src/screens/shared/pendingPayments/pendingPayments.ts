import {selectPendingPayments, store} from '@/store';
import {changePayment, type PaymentChange, type PendingPayment} from '@/store/payments';
import {addCreatedEntry} from '@/store/ui';

export const getPendingPayment = (id: string): PendingPayment | undefined => store.getState().payments[id];

/** Returns the signed-in player's pending payments of one kind. */
export const getPendingPayments = (kind: PendingPayment['kind']) =>
  selectPendingPayments(store.getState()).filter(payment => payment.kind === kind);

export const getOtherPendingPayments = (payment: PendingPayment) =>
  getPendingPayments(payment.kind).filter(({id}) => id !== payment.id);

export const getPendingWithdrawal = (withdrawalId: string) =>
  selectPendingPayments(store.getState()).find(
    payment => payment.kind === 'withdrawal' && payment.withdrawalId === withdrawalId,
  );

export function updatePayment(id: string, change: PaymentChange) {
  store.dispatch(changePayment({id, change}));
}

/** Saves the ID of the payment's entry so that lookups can fetch it directly. */
export function linkPaymentToEntry(id: string, entryId: string) {
  updatePayment(id, {entryId});
  store.dispatch(addCreatedEntry({entryId}));
}

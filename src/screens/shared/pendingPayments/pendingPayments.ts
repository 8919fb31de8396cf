import {closePopup} from '@/navigation';
import {isSignedInAs, persistor, selectCreatedEntries, selectPendingPayments, store} from '@/store';
import {
  addPayment,
  changePayment,
  removePayment,
  maxProcessingTime,
  type DepositDetails,
  type EntryDetails,
  type PendingPayment,
  type PaymentChange,
  type WithdrawalDetails,
} from '@/store/payments';
import {addCreatedEntry} from '@/store/ui';
import {getServerTime, withTimeout} from '@/utils';

import type {PaymentLookup} from './paymentLookup';
import type {ExistingIds} from './fetchRecords';

/** What a press is held up for at most, so that it is remembered what there was before, and on the device. */
const memoryLimit = 2000;

export type NewPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  playerId: string;
  /** In cents. */
  amount: number;
};

export const getPendingPayment = (id: string): PendingPayment | undefined => store.getState().payments[id];

/** The signed-in player's, of one kind. */
export const getPendingPayments = (kind: PendingPayment['kind']) =>
  selectPendingPayments(store.getState()).filter(payment => payment.kind === kind);

/** The note of a withdrawal that its player has said yes to. */
export const getPendingWithdrawal = (withdrawalId: string) =>
  getPendingPayments('withdrawal').find(
    payment => payment.kind === 'withdrawal' && payment.withdrawalId === withdrawalId,
  );

export const updatePayment = (id: string, change: PaymentChange) =>
  void store.dispatch(changePayment({id, change}));

/** The wheel is spun for the same picks again, maybe before the first entry is listed. */
function seenEntries() {
  const state = store.getState();
  return [...Object.keys(state.entries), ...Object.keys(selectCreatedEntries(state))];
}

/**
 * To be awaited before a payment is sent: whatever happens from then on, this device knows of it. Nothing when its player
 * has left meanwhile: it must not be sent in the name of the next.
 */
export async function savePendingPayment(payment: NewPayment, earlier: ExistingIds) {
  const sentAt = Date.now();
  const id = `payment ${sentAt} ${Math.random()}`;
  const processingDeadline = sentAt + maxProcessingTime;
  const sentAtServer = getServerTime() ?? 'unknown';
  store.dispatch(
    addPayment({
      ...payment,
      id,
      sentAt,
      sentAtServer,
      processingDeadline,
      reportedStatus: 'inProgress',
      existingIds: [],
      hasAllExistingIds: false,
    }),
  );
  const listed = await withTimeout(earlier, memoryLimit).catch(() => undefined);
  const seen = payment.kind === 'entry' ? seenEntries() : [];
  // Another payment may have been settled meanwhile.
  const existingIds = [
    ...new Set([...(getPendingPayment(id)?.existingIds ?? []), ...seen, ...(listed ?? [])]),
  ];
  updatePayment(id, {existingIds, hasAllExistingIds: listed !== undefined});
  await withTimeout(persistor.flush(), memoryLimit).catch(() => {});
  if (isSignedInAs(payment.playerId)) return id;
  store.dispatch(removePayment({id}));
  return undefined;
}

/** By this it is asked for from now on. */
export function linkPaymentToEntry(id: string, entryId: string) {
  updatePayment(id, {entryId});
  store.dispatch(addCreatedEntry({entryId}));
}

/** Others of the same amount, of which one could be taken for the other. */
const twinsOf = ({id, playerId, kind, amount}: PendingPayment) =>
  Object.values(store.getState().payments).filter(
    other => other.id !== id && other.playerId === playerId && other.kind === kind && other.amount === amount,
  );

/** The question that stands before the next payment. It goes with its reason. */
export const getPaymentPopupId = (id: string) => `question about ${id}`;

/** Its player knows what has become of it. */
export function resolvePendingPayment(id: string, finding: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (!payment) return;
  const {status, recordId = payment.kind === 'entry' ? payment.entryId : undefined} = finding;
  closePopup(getPaymentPopupId(id));
  const twins = twinsOf(payment);
  if (
    status === 'completed' &&
    !recordId &&
    twins.some(({reportedStatus}) => reportedStatus !== 'completed')
  ) {
    return updatePayment(id, {
      reportedStatus: 'completed',
      processingDeadline: Date.now() + maxProcessingTime,
    });
  }
  store.dispatch(removePayment({id}));
  if (recordId)
    for (const twin of twins) updatePayment(twin.id, {existingIds: [...twin.existingIds, recordId]});
}

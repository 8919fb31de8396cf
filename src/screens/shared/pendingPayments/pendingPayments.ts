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
import type {ExistingIdsRequest} from './fetchRecords';

/** Timeout in milliseconds for each step of saving a payment. The player has to wait during this time. */
const saveTimeout = 2000;

export type NewPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  playerId: string;
  /** In cents. */
  amount: number;
};

export const getPendingPayment = (id: string): PendingPayment | undefined => store.getState().payments[id];

/** Returns the signed-in player's pending payments of one kind. */
export const getPendingPayments = (kind: PendingPayment['kind']) =>
  selectPendingPayments(store.getState()).filter(payment => payment.kind === kind);

/** Returns the player's other pending payments of the same kind. */
export const getOtherPendingPayments = (payment: PendingPayment) =>
  getPendingPayments(payment.kind).filter(({id}) => id !== payment.id);

/** Returns the pending payment for a withdrawal that the player has confirmed. */
export const getPendingWithdrawal = (withdrawalId: string) =>
  selectPendingPayments(store.getState()).find(
    payment => payment.kind === 'withdrawal' && payment.withdrawalId === withdrawalId,
  );

export function updatePayment(id: string, change: PaymentChange) {
  store.dispatch(changePayment({id, change}));
}

/**
 * Saves a payment on the device before it is sent, so that the app can look up its outcome after a crash. Returns
 * undefined if the player has logged out in the meantime. In that case, don't send the payment.
 */
export async function savePendingPayment(payment: NewPayment, existingIdsRequest: ExistingIdsRequest) {
  const sentAt = Date.now();
  const id = `payment ${sentAt} ${Math.random()}`;
  store.dispatch(
    addPayment({
      ...payment,
      id,
      sentAt,
      sentAtServer: getServerTime() ?? 'unknown',
      processingDeadline: sentAt + maxProcessingTime,
      reportedStatus: 'inProgress',
      existingIds: [],
      hasAllExistingIds: false,
    }),
  );

  const fetchedIds = await withTimeout(existingIdsRequest, saveTimeout).catch(() => undefined);
  const storedIds = payment.kind === 'entry' ? getStoredEntryIds() : [];
  // Keeps IDs that `resolvePendingPayment` has added in the meantime.
  const idsAddedMeanwhile = getPendingPayment(id)?.existingIds ?? [];
  const uniqueIds = new Set([...idsAddedMeanwhile, ...storedIds, ...(fetchedIds ?? [])]);
  updatePayment(id, {existingIds: [...uniqueIds], hasAllExistingIds: fetchedIds !== undefined});

  await withTimeout(persistor.flush(), saveTimeout).catch(() => {});
  const isStillSignedIn = isSignedInAs(payment.playerId);
  if (isStillSignedIn) return id;
  store.dispatch(removePayment({id}));
  return undefined;
}

/** Returns the IDs of all entries in the store. The backend may not list the newest ones yet. */
function getStoredEntryIds() {
  const state = store.getState();
  return [...Object.keys(state.entries), ...Object.keys(selectCreatedEntries(state))];
}

/** Saves the ID of the entry that the payment has created, so that lookups can fetch the entry directly. */
export function linkPaymentToEntry(id: string, entryId: string) {
  updatePayment(id, {entryId});
  store.dispatch(addCreatedEntry({entryId}));
}

/** Returns the ID of the popup that warns about this payment before the player makes another one. */
export const getDuplicateWarningId = (paymentId: string) => `duplicate warning for ${paymentId}`;

/**
 * Removes a payment whose outcome the player has seen, and closes the popup that warns about it.
 *
 * A completed payment stays saved if its record isn't listed yet and a similar payment is pending. For example, a player
 * deposits $25 twice, and the payment service confirms only the second deposit. If the app removed it, its transaction
 * would later be mistaken for the first deposit.
 */
export function resolvePendingPayment(id: string, lookup: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (!payment) return;
  closePopup(getDuplicateWarningId(id));

  const entryId = payment.kind === 'entry' ? payment.entryId : undefined;
  const recordId = lookup.recordId ?? entryId;
  const similarPayments = getSimilarPayments(payment);
  const isSimilarPaymentOpen = similarPayments.some(({reportedStatus}) => reportedStatus !== 'completed');
  const isRecordMissing = lookup.status === 'completed' && !recordId;
  if (isRecordMissing && isSimilarPaymentOpen) {
    // Gives the backend time to list the record.
    const processingDeadline = Date.now() + maxProcessingTime;
    updatePayment(id, {reportedStatus: 'completed', processingDeadline});
    return;
  }

  store.dispatch(removePayment({id}));
  if (!recordId) return;
  for (const similarPayment of similarPayments) {
    updatePayment(similarPayment.id, {existingIds: [...similarPayment.existingIds, recordId]});
  }
}

/**
 * Returns the player's other payments of the same kind and amount. Their records could be mistaken for the record of
 * this payment.
 */
const getSimilarPayments = ({id, playerId, kind, amount}: PendingPayment) =>
  Object.values(store.getState().payments).filter(
    other => other.id !== id && other.playerId === playerId && other.kind === kind && other.amount === amount,
  );

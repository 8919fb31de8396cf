import {isSignedInAs, persistor, selectCreatedEntries, store} from '@/store';
import {
  addPayment,
  maxProcessingTime,
  removePayment,
  type DepositDetails,
  type EntryDetails,
  type WithdrawalDetails,
} from '@/store/payments';
import {getServerTime, withTimeout} from '@/utils';

import type {ExistingIdsRequest} from './fetchRecords';
import {getPendingPayment, updatePayment} from './pendingPayments';

/** Timeout for each step of saving a payment, in milliseconds. Short, because the player is waiting. */
const saveTimeout = 2000;

export type NewPayment = (DepositDetails | WithdrawalDetails | EntryDetails) & {
  playerId: string;
  /** In cents. */
  amount: number;
};

/**
 * Saves a payment on the device before it is sent so that the app can look up its outcome after a crash. Returns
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
  // `resolvePendingPayment` may have added these IDs in the meantime.
  const idsOfResolvedPayments = getPendingPayment(id)?.existingIds ?? [];
  const uniqueIds = new Set([...idsOfResolvedPayments, ...storedIds, ...(fetchedIds ?? [])]);
  updatePayment(id, {existingIds: [...uniqueIds], hasAllExistingIds: fetchedIds !== undefined});

  await withTimeout(persistor.flush(), saveTimeout).catch(() => {});
  const isStillSignedIn = isSignedInAs(payment.playerId);
  if (isStillSignedIn) return id;
  store.dispatch(removePayment({id}));
  return undefined;
}

/** Returns the IDs of all entries in the store, including new ones that the backend may not list yet. */
function getStoredEntryIds() {
  const state = store.getState();
  return [...Object.keys(state.entries), ...Object.keys(selectCreatedEntries(state))];
}

import {isSignedInAs, persistor, selectClaimedRecords, store} from '@/store';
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

/** How long to wait for the existing records, in milliseconds. Short, because the player is waiting. */
const existingIdsTimeout = 1000;
/** How long to wait until the payment is stored on the device, in milliseconds. */
const storageTimeout = 2000;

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
      isKnownToPlayer: false,
      existingIds: Object.values(selectClaimedRecords(store.getState())),
      hasAllExistingIds: false,
    }),
  );

  const fetchedIds = await withTimeout(existingIdsRequest, existingIdsTimeout).catch(() => undefined);
  if (fetchedIds) {
    // Other payments may have claimed records in the meantime.
    const claimedIds = getPendingPayment(id)?.existingIds ?? [];
    updatePayment(id, {existingIds: [...claimedIds, ...fetchedIds], hasAllExistingIds: true});
  }

  await withTimeout(persistor.flush(), storageTimeout).catch(() => {});
  const isStillSignedIn = isSignedInAs(payment.playerId);
  if (isStillSignedIn) return id;
  store.dispatch(removePayment({id}));
  return undefined;
}

import {showFailure} from '@/navigation';
import {persistor} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {withTimeout} from '@/utils';

import {clearPicksOfFoundEntry} from './clearPicksOfFoundEntry';
import {showDuplicateWarning} from './duplicateWarning';
import {findAndClaimRecord} from './findAndClaimRecord';
import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {getPendingPayment, getPendingPayments} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {useSettlePayment} from './useSettlePayment';

/** Time limit in milliseconds for looking up a payment that the player considers failed. */
const maxFailedLookupTime = 1000;

/** Keeps players from paying again while the outcome of an earlier payment is unknown. */
export function useDuplicatePaymentCheck() {
  const {settlePayment} = useSettlePayment();

  /**
   * Looks up the player's pending payments of one kind, and returns whether the next payment can be sent. If it can't,
   * the player sees the reason:
   * - A pending payment for the same purchase turned out to be completed or accepted.
   * - A pending payment may still go through. A popup lets the player pay anyway, which calls `payAgain`.
   *
   * By default, `isSamePurchase` treats all payments of the same kind as the same purchase.
   */
  const checkPendingPayments = async (
    kind: PendingPayment['kind'],
    payAgain: () => void,
    isSamePurchase: (payment: PendingPayment) => boolean = () => true,
  ) => {
    await persistor.rehydrate();
    for (const payment of getPendingPayments(kind).filter(couldBeDuplicated)) {
      // Use the time before the lookup, because the server may process the payment during a slow one.
      const now = Date.now();
      const lookup = await lookUpBeforeNextPayment(payment);
      const isSame = isSamePurchase(payment);

      if (lookup.status === 'completed') {
        settlePayment(payment, lookup);
        if (isSame) return false;
      } else if (lookup.status === 'rejected') {
        // If a different entry was rejected, `useTrackPendingPayments` tells the player.
        if (isSame) resolvePendingPayment(payment.id, lookup);
      } else if (lookup.recordId) {
        // The server has created the entry, but hasn't accepted it yet.
        clearPicksOfFoundEntry(payment, lookup);
        if (isSame) {
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        }
      } else if (isSettled(payment, lookup, now)) {
        // The payment failed, or its outcome has been unclear for so long that the app stops looking it up.
        resolvePendingPayment(payment.id, lookup);
      } else {
        // The payment may have been resolved during the lookup.
        const currentPayment = getPendingPayment(payment.id);
        const isUnresolved = currentPayment && couldBeDuplicated(currentPayment);
        if (isUnresolved && isDuplicateRisk(currentPayment, lookup, now)) {
          showDuplicateWarning(currentPayment, payAgain);
          return false;
        }
      }
    }
    return true;
  };

  return {checkPendingPayments};
}

/**
 * Returns whether the player might pay again because they don't know the outcome of this payment. Payments that were
 * reported as failed may have gone through too.
 */
function couldBeDuplicated(payment: PendingPayment) {
  const {reportedStatus} = payment;
  if (reportedStatus === 'completed') return false;
  if (payment.kind !== 'entry') return true;
  // Players can submit several entries at once, so ignore the ones that they know were submitted.
  const isKnownToBeSubmitted = reportedStatus === 'inProgress' || payment.isKnownToPlayer;
  return !isKnownToBeSubmitted;
}

async function lookUpBeforeNextPayment(payment: PendingPayment): Promise<PaymentLookup> {
  switch (payment.reportedStatus) {
    case 'inProgress':
      // A screen is already looking it up.
      return {status: 'pending'};
    case 'failed': {
      // The player may have just chosen to pay again, so don't keep them waiting.
      const lookup = withTimeout(findAndClaimRecord(payment), maxFailedLookupTime);
      return lookup.catch(() => ({status: 'unavailable'}));
    }
    default:
      return findAndClaimRecord(payment);
  }
}

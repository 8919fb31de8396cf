import {showFailure} from '@/navigation';
import {persistor} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {showDuplicateWarning} from './duplicateWarning';
import {findPayment} from './findPayment';
import {linkFoundEntry} from './linkFoundEntry';
import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {getPendingPayment, getPendingPayments} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {useSettlePayment} from './useSettlePayment';

/** Prevents players from paying twice because they don't know the outcome of their last payment. */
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
      const lookup = await lookUpPayment(payment);

      if (lookup.status === 'completed') {
        settlePayment(payment, lookup);
        if (isSamePurchase(payment)) return false;
      } else if (isBeingProcessed(lookup)) {
        linkFoundEntry(payment, lookup);
        if (isSamePurchase(payment)) {
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        }
      } else if (isSettled(payment, lookup)) {
        // `useTrackPendingPayments` tells the player about the rejection of a different entry.
        const isReportedLater = lookup.status === 'rejected' && !isSamePurchase(payment);
        if (!isReportedLater) resolvePendingPayment(payment.id, lookup);
      } else if (getPendingPayment(payment.id) && isDuplicateRisk(payment, lookup)) {
        showDuplicateWarning(payment, payAgain);
        return false;
      }
    }
    return true;
  };

  return {checkPendingPayments};
}

/** Returns whether the player could pay again because they don't know the outcome of this payment. */
function couldBeDuplicated(payment: PendingPayment) {
  const {reportedStatus} = payment;
  const hasSeenOutcome = reportedStatus === 'completed' || reportedStatus === 'failed';
  if (hasSeenOutcome) return false;
  if (payment.kind !== 'entry') return true;
  // Players can submit several entries at once.
  const isKnownToBeSubmitted = reportedStatus === 'inProgress' || payment.entryId;
  return !isKnownToBeSubmitted;
}

async function lookUpPayment(payment: PendingPayment): Promise<PaymentLookup> {
  const isScreenWaiting = payment.reportedStatus === 'inProgress';
  return isScreenWaiting ? {status: 'pending'} : findPayment(payment);
}

/** The server has created the entry, but hasn't accepted it yet. */
const isBeingProcessed = ({status, recordId}: PaymentLookup) => status === 'pending' && Boolean(recordId);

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
    for (const payment of getPendingPayments(kind)) {
      if (!needsDuplicateCheck(payment)) continue;

      // Skips the lookup if a screen is already waiting for the outcome.
      const isInProgress = payment.reportedStatus === 'inProgress';
      const lookup: PaymentLookup = isInProgress ? {status: 'pending'} : await findPayment(payment);

      const canPay = handleLookup(payment, lookup, isSamePurchase(payment), payAgain);
      if (!canPay) return false;
    }
    return true;
  };

  /** Updates the pending payment, and returns whether it allows the next payment. */
  const handleLookup = (
    payment: PendingPayment,
    lookup: PaymentLookup,
    isSamePurchase: boolean,
    payAgain: () => void,
  ) => {
    if (lookup.status === 'completed') {
      settlePayment(payment, lookup);
      return !isSamePurchase;
    }

    const isEntryBeingProcessed = lookup.status === 'pending' && lookup.recordId;
    if (isEntryBeingProcessed) {
      linkFoundEntry(payment, lookup);
      if (isSamePurchase) showFailure({errorCode: 'localErrors.entryStillPending'});
      return !isSamePurchase;
    }

    if (isSettled(payment, lookup)) {
      // Keeps the rejection of a different entry, so that `useTrackPendingPayments` can tell the player about it.
      const mustReportRejection = lookup.status === 'rejected' && !isSamePurchase;
      if (!mustReportRejection) resolvePendingPayment(payment.id, lookup);
      return true;
    }

    const wasResolvedDuringLookup = !getPendingPayment(payment.id);
    if (wasResolvedDuringLookup || !isDuplicateRisk(payment, lookup)) return true;
    showDuplicateWarning(payment, payAgain);
    return false;
  };

  return {checkPendingPayments};
}

/** Returns whether a pending payment could prevent the next one. */
function needsDuplicateCheck(payment: PendingPayment) {
  const {reportedStatus} = payment;
  // The player has seen the outcome, or has already confirmed that they want to pay again.
  if (reportedStatus === 'completed' || reportedStatus === 'failed') return false;
  if (payment.kind !== 'entry') return true;
  // Skips entries that are in progress or already created, because players can submit several entries at once.
  return reportedStatus !== 'inProgress' && !payment.entryId;
}

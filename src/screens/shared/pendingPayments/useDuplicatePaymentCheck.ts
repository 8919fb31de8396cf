import {showFailure} from '@/navigation';
import {persistor} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {showDuplicateWarning} from './duplicateWarning';
import {findPayment} from './findPayment';
import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {getPendingPayment, getPendingPayments} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {linkFoundEntry, useSettlePayment} from './useSettlePayment';

/** Prevents players from paying twice because they don't know the outcome of their last payment. */
export function useDuplicatePaymentCheck() {
  const {settlePayment} = useSettlePayment();

  /**
   * Checks the player's pending payments of one kind, and returns whether the next payment can be sent. If it can't,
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

      switch (chooseAction(payment, lookup, isSamePurchase)) {
        case 'settleCompletedPayment':
          settlePayment(payment, lookup);
          if (isSamePurchase(payment)) return false;
          break;
        case 'linkPendingEntry':
          linkFoundEntry(payment, lookup);
          if (!isSamePurchase(payment)) break;
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        case 'removePayment':
          resolvePendingPayment(payment.id, lookup);
          break;
        case 'warnPlayer':
          showDuplicateWarning(payment, payAgain);
          return false;
        case 'ignorePayment':
          break;
      }
    }
    return true;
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

/** Chooses what to do with a pending payment before the next payment is sent. */
function chooseAction(
  payment: PendingPayment,
  lookup: PaymentLookup,
  isSamePurchase: (payment: PendingPayment) => boolean,
) {
  if (lookup.status === 'completed') return 'settleCompletedPayment';
  // The server has created the entry, but hasn't accepted it yet.
  if (lookup.status === 'pending' && lookup.recordId) return 'linkPendingEntry';
  // `useTrackPendingPayments` shows a banner about the rejected entry.
  if (lookup.status === 'rejected' && !isSamePurchase(payment)) return 'ignorePayment';
  if (isSettled(payment, lookup)) return 'removePayment';

  // `useTrackPendingPayments` may have resolved the payment during the lookup.
  const isStillPending = Boolean(getPendingPayment(payment.id));
  if (!isStillPending) return 'ignorePayment';
  return isDuplicateRisk(payment, lookup) ? 'warnPlayer' : 'ignorePayment';
}

import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {showFailure, showPopup} from '@/navigation';
import {persistor} from '@/store';
import {isUnconfirmedBankDeposit, type PendingPayment} from '@/store/payments';

import {findPayment} from './findPayment';
import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {
  resolvePendingPayment,
  getDuplicateWarningId,
  getPendingPayment,
  getPendingPayments,
  updatePayment,
} from './pendingPayments';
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

      if (lookup.status === 'completed') {
        settlePayment(payment, lookup);
        if (isSamePurchase(payment)) return false;
        continue;
      }
      // The server has created the entry, but hasn't accepted it yet.
      const isUndecidedEntry = lookup.status === 'pending' && lookup.recordId;
      if (isUndecidedEntry) {
        linkFoundEntry(payment, lookup);
        if (!isSamePurchase(payment)) continue;
        showFailure({errorCode: 'localErrors.entryStillPending'});
        return false;
      }
      // `useTrackPendingPayments` shows a banner about the rejected entry.
      const isOtherPurchaseRejected = lookup.status === 'rejected' && !isSamePurchase(payment);
      if (isOtherPurchaseRejected) continue;

      if (isSettled(payment, lookup)) {
        resolvePendingPayment(payment.id, lookup);
        continue;
      }
      // `useTrackPendingPayments` may have resolved the payment during the lookup.
      const isStillPending = Boolean(getPendingPayment(payment.id));
      const mayPayTwice = isStillPending && isDuplicateRisk(payment, lookup);
      if (mayPayTwice) {
        showDuplicateWarning(payment, payAgain);
        return false;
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

/** Warns that the pending payment may still go through, and lets the player wait or pay again. */
function showDuplicateWarning(payment: PendingPayment, payAgain: () => void) {
  const {id, kind, amount} = payment;
  updatePayment(id, {wasPromptShown: true});
  const contentKey = isUnconfirmedBankDeposit(payment) ? 'bank' : kind;
  showPopup({
    popupId: getDuplicateWarningId(id),
    title: {i18nKey: `openPayments.doubt.${kind}.title`},
    content: {i18nKey: `openPayments.doubt.${contentKey}.content`, additionalOptions: {amount}},
    isIrreversible: true,
    buttonAlignment: ButtonAlignments.VERTICAL,
    buttons: [
      {type: ButtonTypes.PRIMARY, text: {i18nKey: 'openPayments.doubt.wait'}},
      {
        type: ButtonTypes.SECONDARY,
        text: {i18nKey: `openPayments.doubt.${kind}.payAgain`},
        onPress: () => {
          updatePayment(id, {reportedStatus: 'failed'});
          payAgain();
        },
      },
    ],
  });
}

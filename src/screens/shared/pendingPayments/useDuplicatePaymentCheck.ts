import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {showFailure, showPopup} from '@/navigation';
import {persistor} from '@/store';
import {isUnconfirmedBankDeposit, type PendingPayment} from '@/store/payments';

import {findPayment} from './findPayment';
import {isDuplicateRisk, isSettled, type PaymentLookup} from './paymentLookup';
import {
  resolvePendingPayment,
  getPendingPayment,
  getPendingPayments,
  getPaymentPopupId,
  updatePayment,
} from './pendingPayments';
import {useSettlePayment} from './useSettlePayment';

const texts = 'openPayments.doubt';

/** Asks before the player pays on top of a payment that may arrive. */
function ask(payment: PendingPayment, payAgain: () => void) {
  const {id, kind, amount} = payment;
  updatePayment(id, {wasPromptShown: true});
  showPopup({
    popupId: getPaymentPopupId(id),
    title: {i18nKey: `${texts}.${kind}.title`},
    content: {
      i18nKey: `${texts}.${isUnconfirmedBankDeposit(payment) ? 'bank' : kind}.content`,
      additionalOptions: {amount},
    },
    isIrreversible: true,
    buttonAlignment: ButtonAlignments.VERTICAL,
    buttons: [
      {type: ButtonTypes.PRIMARY, text: {i18nKey: `${texts}.wait`}},
      {
        type: ButtonTypes.SECONDARY,
        text: {i18nKey: `${texts}.${kind}.payAgain`},
        onPress: () => {
          updatePayment(id, {reportedStatus: 'failed'});
          payAgain();
        },
      },
    ],
  });
}

/** Whoever pays again without knowing what has become of the last payment may pay twice. */
export function useDuplicatePaymentCheck() {
  const {settlePayment, linkFoundEntry} = useSettlePayment();

  /**
   * Whether the next payment of a kind may be sent. If an earlier one has just turned out to be made, its player is told,
   * and a press for the same thing is answered by that. If it may still arrive, they are asked, and `payAgain` follows.
   */
  const checkPendingPayments = async (
    kind: PendingPayment['kind'],
    payAgain: () => void,
    isForTheSame: (payment: PendingPayment) => boolean = () => true,
  ) => {
    await persistor.rehydrate();
    for (const payment of getPendingPayments(kind)) {
      const {id, reportedStatus} = payment;
      const isWaiting = reportedStatus === 'inProgress';
      // Entries are paid for side by side.
      const isBeside = payment.kind === 'entry' && (isWaiting || payment.entryId);
      if (reportedStatus === 'completed' || reportedStatus === 'failed' || isBeside) continue;
      const finding: PaymentLookup = isWaiting ? {status: 'pending'} : await findPayment(payment);
      if (finding.status === 'completed') {
        settlePayment(payment, finding);
        if (isForTheSame(payment)) return false;
      } else if (finding.recordId) {
        linkFoundEntry(payment, finding);
        if (isForTheSame(payment)) {
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        }
      } else if (isSettled(payment, finding)) {
        resolvePendingPayment(id, finding);
      } else if (getPendingPayment(id) && isDuplicateRisk(payment, finding)) {
        ask(payment, payAgain);
        return false;
      }
    }
    return true;
  };

  return {checkPendingPayments};
}

import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {closePopup, showPopup} from '@/navigation';
import {isUnconfirmedBankDeposit, type PendingPayment} from '@/store/payments';

import {updatePayment} from './pendingPayments';

const getPopupId = (paymentId: string) => `duplicate warning for ${paymentId}`;

/** Warns that the pending payment may still go through, and lets the player wait or pay again. */
export function showDuplicateWarning(payment: PendingPayment, payAgain: () => void) {
  const {id, kind, amount} = payment;
  updatePayment(id, {wasPromptShown: true});
  const contentKey = isUnconfirmedBankDeposit(payment) ? 'bank' : kind;
  showPopup({
    popupId: getPopupId(id),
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

export const closeDuplicateWarning = (paymentId: string) => closePopup(getPopupId(paymentId));

import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {showFailure, showPopup} from '@/navigation';
import {persistor} from '@/store';
import {isAtBank, type OpenPayment} from '@/store/payments';

import {findPayment} from './findPayment';
import {isDoubtful, isSettled, type Finding} from './findings';
import {endPayment, openPayment, openPayments, questionAbout, updatePayment} from './notes';
import {useSettlePayment} from './useSettlePayment';

const texts = 'openPayments.doubt';

/** Asks before the player pays on top of a payment that may arrive. */
function ask(payment: OpenPayment, payAgain: () => void) {
  const {id, kind, amount} = payment;
  updatePayment(id, {wasAskedAbout: true});
  showPopup({
    popupId: questionAbout(id),
    title: {i18nKey: `${texts}.${kind}.title`},
    content: {
      i18nKey: `${texts}.${isAtBank(payment) ? 'bank' : kind}.content`,
      additionalOptions: {amount},
    },
    isFinal: true,
    buttonAlignment: ButtonAlignments.VERTICAL,
    buttons: [
      {type: ButtonTypes.PRIMARY, text: {i18nKey: `${texts}.wait`}},
      {
        type: ButtonTypes.SECONDARY,
        text: {i18nKey: `${texts}.${kind}.payAgain`},
        onPress: () => {
          updatePayment(id, {belief: 'unmade'});
          payAgain();
        },
      },
    ],
  });
}

/** Whoever pays again without knowing what has become of the last payment may pay twice. */
export function useEarlierPayments() {
  const {settlePayment, recogniseEntry} = useSettlePayment();

  /**
   * Whether the next payment of a kind may be sent. If an earlier one has just turned out to be made, its player is told,
   * and a press for the same thing is answered by that. If it may still arrive, they are asked, and `payAgain` follows.
   */
  const isWayFree = async (
    kind: OpenPayment['kind'],
    payAgain: () => void,
    isForTheSame: (payment: OpenPayment) => boolean = () => true,
  ) => {
    await persistor.recall();
    for (const payment of openPayments(kind)) {
      const {id, belief} = payment;
      const isWaiting = belief === 'waiting';
      // Entries are paid for side by side.
      const isBeside = payment.kind === 'entry' && (isWaiting || payment.entryId);
      if (belief === 'made' || belief === 'unmade' || isBeside) continue;
      const finding: Finding = isWaiting ? {state: 'pending'} : await findPayment(payment);
      if (finding.state === 'made') {
        settlePayment(payment, finding);
        if (isForTheSame(payment)) return false;
      } else if (finding.bookingId) {
        recogniseEntry(payment, finding);
        if (isForTheSame(payment)) {
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        }
      } else if (isSettled(payment, finding)) {
        endPayment(id, finding);
      } else if (openPayment(id) && isDoubtful(payment, finding)) {
        ask(payment, payAgain);
        return false;
      }
    }
    return true;
  };

  return {isWayFree};
}

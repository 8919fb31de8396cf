import {ButtonAlignments, ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation';
import type {OpenPayment} from '@/store/payments';
import {answerTime} from '@/utils';

import {endPayment, openPayment, openPayments} from './notes';
import {useFindPayment} from './useFindPayment';
import {useSettlePayment} from './useSettlePayment';

/** What stands in the way of the next payment. */
type Obstacle =
  /** An earlier one is still on its way. */
  | {state: 'awaited'}
  /** An earlier one has just turned out to be made, and the player was told. */
  | {state: 'told'}
  /** This very payment was made before. */
  | {state: 'made'; payment: OpenPayment; bookingId: string}
  /** Nobody knows what has become of an earlier one. */
  | {state: 'doubt'; payment: OpenPayment};

const texts = 'openPayments.doubt';

/** Asks before the player pays on top of a payment that may have been made. */
export const warnOfDoubt = ({kind, amount}: OpenPayment, payAgain: () => void) =>
  showPopup({
    title: {i18nKey: `${texts}.${kind}.title`},
    content: {i18nKey: `${texts}.${kind}.content`, additionalOptions: {amount}},
    isFinal: true,
    buttonAlignment: ButtonAlignments.VERTICAL,
    buttons: [
      {type: ButtonTypes.PRIMARY, text: {i18nKey: `${texts}.wait`}},
      {type: ButtonTypes.SECONDARY, text: {i18nKey: `${texts}.${kind}.payAgain`}, onPress: payAgain},
    ],
  });

/** Settles earlier payments of a kind before the next one is sent. */
export function useEarlierPayments() {
  const {findPayment} = useFindPayment();
  const {settlePayment} = useSettlePayment();

  const findObstacle = async (
    kind: OpenPayment['kind'],
    isTheSame: (payment: OpenPayment) => boolean = () => false,
  ): Promise<Obstacle | undefined> => {
    for (const payment of openPayments(kind)) {
      // Entries are paid for side by side, and one that was created is in no doubt.
      if (payment.kind === 'entry' && (payment.isAwaited || payment.entryId)) continue;
      if (payment.isAwaited) {
        // No answer may come for a minute, for which deposits would stay closed to who has left the page.
        const isStuck = kind === 'deposit' && Date.now() - payment.sentAt > 2 * answerTime;
        return isStuck ? {state: 'doubt', payment} : {state: 'awaited'};
      }

      const finding = await findPayment(payment);
      if (!openPayment(payment.id)) return {state: 'told'};
      if (finding.state === 'made') {
        const {bookingId} = finding;
        if (bookingId && isTheSame(payment)) return {state: 'made', payment, bookingId};
        settlePayment(payment, finding);
        if (kind !== 'entry') return {state: 'told'};
      } else if (finding.state === 'failed' || (finding.state === 'absent' && kind !== 'deposit')) {
        // Entries and withdrawals are listed at once. Only what is deposited may be on its way for long.
        endPayment(payment.id, finding);
      } else {
        return {state: 'doubt', payment};
      }
    }
    return undefined;
  };

  return {findObstacle};
}

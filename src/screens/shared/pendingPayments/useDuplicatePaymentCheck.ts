import {showFailure} from '@/navigation';
import {persistor} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {showDuplicateWarning} from './duplicateWarning';
import {findPayment} from './findPayment';
import {linkFoundEntry} from './linkFoundEntry';
import {couldBeDuplicated, getProgress} from './paymentProgress';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayments} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {useSettlePayment} from './useSettlePayment';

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
      const isScreenWaiting = payment.reportedStatus === 'inProgress';
      const lookup: PaymentLookup = isScreenWaiting ? {status: 'pending'} : await findPayment(payment);

      switch (getProgress(payment, lookup)) {
        case 'paid':
          settlePayment(payment, lookup);
          if (isSamePurchase(payment)) return false;
          break;
        case 'processing':
          linkFoundEntry(payment, lookup);
          if (!isSamePurchase(payment)) break;
          showFailure({errorCode: 'localErrors.entryStillPending'});
          return false;
        case 'notPaid': {
          // If a different entry was rejected, `useTrackPendingPayments` tells the player.
          const isReportedLater = lookup.status === 'rejected' && !isSamePurchase(payment);
          if (!isReportedLater) resolvePendingPayment(payment.id, lookup);
          break;
        }
        case 'unknown':
          showDuplicateWarning(payment, payAgain);
          return false;
      }
    }
    return true;
  };

  return {checkPendingPayments};
}

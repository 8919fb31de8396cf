import {internalEventEmitter} from '@/realtime';
import {useRecordDeposit} from '@/screens/wallet/deposits/useRecordDeposit';
import {useGoogleAnalyticsService} from '@/services';
import {isSignedInAs} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {clearPicksOfFoundEntry} from './clearPicksOfFoundEntry';
import {isNewToPlayer, showOutcomeBanner} from './outcomeBanner';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';
import {useRefetchAfterPayment} from './useRefetchAfterPayment';

/** Handles the final outcome of payments that no screen is waiting for. */
export function useSettlePayment() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const recordDeposit = useRecordDeposit();
  const refetchAfterPayment = useRefetchAfterPayment();

  /**
   * Removes the saved payment, refetches the data that it changed, and shows a banner if the player doesn't know the
   * outcome yet. Returns whether a banner was shown.
   */
  const settlePayment = ({id}: PendingPayment, lookup: PaymentLookup) => {
    // The payment may have been settled or retried during the lookup.
    const payment = getPendingPayment(id);
    const isScreenWaiting = payment?.reportedStatus === 'inProgress';
    if (!payment || isScreenWaiting || !isSignedInAs(payment.playerId)) return false;

    const isCompleted = lookup.status === 'completed';
    if (isCompleted) clearPicksOfFoundEntry(payment, lookup);
    resolvePendingPayment(id, lookup);
    refetchAfterPayment(payment, lookup);
    if (!isNewToPlayer(payment, lookup)) return false;

    if (isCompleted) handleUnexpectedSuccess(payment);
    showOutcomeBanner(payment, lookup);
    return true;
  };

  /** Does what the payment's screen would have done. */
  const handleUnexpectedSuccess = (payment: PendingPayment) => {
    switch (payment.kind) {
      case 'deposit':
        recordDeposit(payment);
        break;
      case 'withdrawal':
        void googleAnalyticsService.logWithdrawal({method: payment.method});
        // Closes the withdrawal screen if it's still open.
        internalEventEmitter.emit('withdrawalMade', payment.withdrawalId);
        break;
      case 'entry':
        break;
    }
  };

  return {settlePayment};
}

import {internalEventEmitter} from '@/realtime';
import {useFetchRewards} from '@/screens/promotions/useFetchRewards';
import {useRecordDeposit} from '@/screens/wallet/deposits/useRecordDeposit';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useGoogleAnalyticsService} from '@/services';
import {isSignedInAs} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {useFetchNewEntry} from '../entrySubmission/useFetchNewEntry';
import {fetchWithRetry} from '../fetchWithRetry';
import {linkFoundEntry} from './linkFoundEntry';
import {isNewToPlayer, showOutcomeBanner} from './outcomeBanner';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';

/** Settles payments whose final outcome was found while no screen was waiting for it. */
export function useSettlePayment() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const recordDeposit = useRecordDeposit();
  const {fetchNewEntry} = useFetchNewEntry();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getRewards} = useFetchRewards();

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
    if (isCompleted) linkFoundEntry(payment, lookup);
    resolvePendingPayment(id, lookup);
    refetchChangedData(payment, lookup);
    if (!isNewToPlayer(payment, lookup)) return false;

    if (isCompleted) handleUnexpectedSuccess(payment);
    showOutcomeBanner(payment, lookup);
    return true;
  };

  const refetchChangedData = (payment: PendingPayment, lookup: PaymentLookup) => {
    const entry = payment.kind === 'entry' ? payment : undefined;
    // An accepted entry uses up its reward, and a rejected entry returns it.
    if (entry) void fetchWithRetry(getRewards);

    // The balance and the entry were already fetched when the player saw the success message.
    const hasSeenSuccessMessage = payment.reportedStatus === 'completed';
    if (hasSeenSuccessMessage) return;
    void fetchWithRetry(fetchWalletBalance);
    const entryId = lookup.recordId ?? entry?.entryId;
    if (entry && entryId) void fetchNewEntry({contestId: entry.contestId, entryId});
  };

  /** Does what the payment's screen would have done. */
  const handleUnexpectedSuccess = (payment: PendingPayment) => {
    switch (payment.kind) {
      case 'deposit':
        recordDeposit(payment);
        break;
      case 'withdrawal':
        void googleAnalyticsService.logWithdrawal({method: payment.method});
        // Closes the withdrawal's screen if it is still open.
        internalEventEmitter.emit('withdrawalMade', payment.withdrawalId);
        break;
      case 'entry':
        break;
    }
  };

  return {settlePayment};
}

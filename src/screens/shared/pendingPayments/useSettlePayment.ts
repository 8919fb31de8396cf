import {internalEventEmitter} from '@/realtime';
import {useFetchRewards} from '@/screens/promotions/useFetchRewards';
import {useRecordDeposit} from '@/screens/wallet/deposits/useRecordDeposit';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useGoogleAnalyticsService} from '@/services';
import {isSignedInAs} from '@/store';
import type {PendingPayment} from '@/store/payments';

import {clearUnchangedPicks} from '../entrySubmission/clearSubmittedPicks';
import {useFetchNewEntry} from '../entrySubmission/useFetchNewEntry';
import {fetchWithRetry} from '../fetchWithRetry';
import {isNewToPlayer, showOutcomeBanner} from './outcomeBanner';
import type {PaymentLookup} from './paymentLookup';
import {getPendingPayment, linkPaymentToEntry} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';

/** Settles payments whose final outcome was found while no screen was waiting for it. */
export function useSettlePayment() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const recordDeposit = useRecordDeposit();
  const {fetchNewEntry} = useFetchNewEntry();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getRewards} = useFetchRewards();

  /**
   * Removes the saved payment, updates the app's data, and shows the outcome in a banner if it is new to the player.
   * Returns whether a banner was shown.
   */
  const settlePayment = ({id}: PendingPayment, lookup: PaymentLookup) => {
    // Reads the payment again, because it may have been settled or retried during the lookup.
    const payment = getPendingPayment(id);
    if (!payment || payment.reportedStatus === 'inProgress') return false;
    if (!isSignedInAs(payment.playerId)) return false;

    const isCompleted = lookup.status === 'completed';
    if (isCompleted) linkFoundEntry(payment, lookup);
    resolvePendingPayment(id, lookup);
    refetchChangedData(payment, lookup);

    if (!isNewToPlayer(payment, lookup)) return false;
    if (isCompleted) recordCompletedPayment(payment);
    showOutcomeBanner(payment, lookup);
    return true;
  };

  const refetchChangedData = (payment: PendingPayment, {recordId}: PaymentLookup) => {
    // An accepted entry uses up its reward, and a rejected entry returns it.
    if (payment.kind === 'entry') void fetchWithRetry(getRewards);

    const hasSeenSuccessMessage = payment.reportedStatus === 'completed';
    if (hasSeenSuccessMessage) return;
    void fetchWithRetry(fetchWalletBalance);
    if (payment.kind !== 'entry') return;
    const entryId = recordId ?? payment.entryId;
    if (entryId) void fetchNewEntry({contestId: payment.contestId, entryId});
  };

  /** Logs a deposit or withdrawal, and closes the screen of the withdrawal if it is still open. */
  const recordCompletedPayment = (payment: PendingPayment) => {
    if (payment.kind === 'deposit') recordDeposit(payment);
    if (payment.kind === 'withdrawal') {
      void googleAnalyticsService.logWithdrawal({method: payment.method});
      internalEventEmitter.emit('withdrawalMade', payment.withdrawalId);
    }
  };

  return {settlePayment};
}

/** Links the payment to the entry that a lookup has found, and clears the picks that are now in this entry. */
export function linkFoundEntry({id}: PendingPayment, {recordId}: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (payment?.kind !== 'entry' || payment.entryId || !recordId) return;
  linkPaymentToEntry(id, recordId);
  clearUnchangedPicks(payment);
}

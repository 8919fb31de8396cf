import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {showFailure, showNagAlert} from '@/navigation';
import {internalEventEmitter} from '@/realtime';
import {useFetchRewards} from '@/screens/promotions/useFetchRewards';
import {useRecordDeposit} from '@/screens/wallet/deposits/useRecordDeposit';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useGoogleAnalyticsService} from '@/services';
import {isSignedInAs} from '@/store';
import type {PendingPayment} from '@/store/payments';
import {getSpinResult} from '@/utils';

import {clearUnchangedPicks} from '../entrySubmission/clearSubmittedPicks';
import {useFetchNewEntry} from '../entrySubmission/useFetchNewEntry';
import {fetchWithRetry} from '../fetchWithRetry';
import type {PaymentLookup} from './paymentLookup';
import {linkPaymentToEntry, getPendingPayment} from './pendingPayments';
import {resolvePendingPayment} from './resolvePendingPayment';

const successKeys = {
  deposit: 'wallet.deposit.success',
  withdrawal: 'wallet.withdrawals.success',
  entry: 'pickSelection.successMessage',
};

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
    // Refetches the rewards, because an accepted entry uses up its reward and a rejected entry returns it.
    if (payment.kind === 'entry') void fetchWithRetry(getRewards);
    const hasSeenSuccessMessage = payment.reportedStatus === 'completed';
    if (hasSeenSuccessMessage) return false;

    void fetchWithRetry(fetchWalletBalance);
    if (isCompleted && payment.kind === 'deposit') recordDeposit(payment);
    if (isCompleted && payment.kind === 'withdrawal') {
      void googleAnalyticsService.logWithdrawal({method: payment.method});
      internalEventEmitter.emit('withdrawalMade', payment.withdrawalId);
    }
    if (payment.kind === 'entry') {
      const entryId = lookup.recordId ?? payment.entryId;
      if (entryId) void fetchNewEntry({contestId: payment.contestId, entryId});
    }

    if (!isNewToPlayer(payment, lookup)) return false;
    // The banner stays longer than others, because it appears unexpectedly and only once.
    const banner = {...getBannerText(payment, lookup), autoDismiss: false, disableModalDismiss: true};
    if (isCompleted) showNagAlert({type: NagAlertTypes.SUCCESS, ...banner});
    else showFailure(null, {type: NagAlertTypes.WARNING, ...banner});
    return true;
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

/** Returns whether the outcome differs from the status that the player last saw. */
function isNewToPlayer({reportedStatus}: PendingPayment, {status}: PaymentLookup) {
  if (status === 'completed') return reportedStatus !== 'completed';
  // A failed lookup doesn't mean that the payment has failed.
  if (status === 'unavailable') return false;
  return reportedStatus === 'unconfirmed';
}

function getBannerText(payment: PendingPayment, {status, entry}: PaymentLookup) {
  const {kind, amount} = payment;
  if (status === 'rejected' && kind === 'entry') {
    return {i18nKey: 'errorMessaging.localErrors.entryRejected.title', additionalOptions: {amount}};
  }
  if (status !== 'completed') return {i18nKey: `openPayments.notFound.${kind}`, additionalOptions: {amount}};

  const isSpin = kind === 'entry' && payment.contestRenderType === ContestRenderTypes.wheels;
  const spinResult = isSpin && entry && getSpinResult(entry);
  if (spinResult) return {i18nKey: 'wheels.left', additionalOptions: spinResult};
  return {i18nKey: successKeys[kind], additionalOptions: {depositAmount: amount}};
}

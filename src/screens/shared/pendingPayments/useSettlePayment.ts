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
import {resolvePendingPayment, linkPaymentToEntry, getPendingPayment} from './pendingPayments';

const made = {
  deposit: 'wallet.deposit.success',
  withdrawal: 'wallet.withdrawals.success',
  entry: 'pickSelection.successMessage',
};

/** Whether it is something else than what the player believes. Of what can't be read nobody says that it isn't there. */
const isStatusChange = ({reportedStatus}: PendingPayment, {status}: PaymentLookup) =>
  status === 'completed'
    ? reportedStatus !== 'completed'
    : reportedStatus === 'unconfirmed' && status !== 'unavailable';

function wordsFor(payment: PendingPayment, {status, entry}: PaymentLookup) {
  const {kind, amount} = payment;
  if (status !== 'completed') {
    const wasRejected = kind === 'entry' && status === 'rejected';
    return {
      i18nKey: wasRejected
        ? 'errorMessaging.localErrors.entryRejected.title'
        : `openPayments.notFound.${kind}`,
      additionalOptions: {amount},
    };
  }
  const isSpin = kind === 'entry' && payment.contestRenderType === ContestRenderTypes.wheels;
  const result = isSpin && entry && getSpinResult(entry);
  if (result) return {i18nKey: 'wheels.left', additionalOptions: result};
  return {i18nKey: made[kind], additionalOptions: {depositAmount: amount}};
}

/** It was created and paid for, and will be decided. */
function linkFoundEntry({id}: PendingPayment, {recordId}: PaymentLookup) {
  const payment = getPendingPayment(id);
  if (payment?.kind !== 'entry' || payment.entryId || !recordId) return;
  linkPaymentToEntry(id, recordId);
  clearUnchangedPicks(payment);
}

/** Ends payments of which the outcome was found after their page had stopped waiting, and tells what is news of it. */
export function useSettlePayment() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const recordDeposit = useRecordDeposit();
  const {fetchNewEntry} = useFetchNewEntry();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getRewards} = useFetchRewards();

  /** Whether something was told. Somebody else may have found it meanwhile, or may wait for it again. */
  const settlePayment = ({id}: PendingPayment, finding: PaymentLookup) => {
    const payment = getPendingPayment(id);
    if (!payment || payment.reportedStatus === 'inProgress' || !isSignedInAs(payment.playerId)) return false;
    const isMade = finding.status === 'completed';
    if (isMade) linkFoundEntry(payment, finding);
    resolvePendingPayment(id, finding);
    // It may have used one up, or have given it back.
    if (payment.kind === 'entry') void fetchWithRetry(getRewards);
    if (payment.reportedStatus === 'completed') return false;

    void fetchWithRetry(fetchWalletBalance);
    if (isMade && payment.kind === 'deposit') recordDeposit(payment);
    if (isMade && payment.kind === 'withdrawal') {
      void googleAnalyticsService.logWithdrawal({method: payment.method});
      internalEventEmitter.emit('withdrawalMade', payment.withdrawalId);
    }
    if (payment.kind === 'entry') {
      const entryId = finding.recordId ?? payment.entryId;
      if (entryId) void fetchNewEntry({contestId: payment.contestId, entryId});
    }
    if (!isStatusChange(payment, finding)) return false;

    const banner = {
      ...wordsFor(payment, finding),
      // It comes when nobody expects it, and only once.
      autoDismiss: false,
      disableModalDismiss: true,
    };
    // Either takes the place of what was said while nobody knew. A failure goes with the next try.
    if (isMade) showNagAlert({type: NagAlertTypes.SUCCESS, ...banner});
    else showFailure(null, {type: NagAlertTypes.WARNING, ...banner});
    return true;
  };

  return {settlePayment, linkFoundEntry};
}

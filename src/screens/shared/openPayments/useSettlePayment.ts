import {NagAlertTypes} from '@/constants/presentation';
import {clearFailure, showNagAlert} from '@/navigation';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {useRecordDeposit} from '@/screens/wallet/deposits/useRecordDeposit';
import {isSignedInAs} from '@/store';
import type {OpenPayment} from '@/store/payments';

import {spendPicks} from '../entering/spendPicks';
import {useListEntry} from '../entering/useListEntry';
import {untilAnswered} from '../untilAnswered';
import type {Finding} from './findings';
import {endPayment, openPayment} from './notes';

const made = {
  deposit: 'wallet.deposit.success',
  withdrawal: 'wallet.withdrawals.success',
  entry: 'pickSelection.successMessage',
};

function tell({kind, amount}: OpenPayment, {state}: Finding) {
  const isMade = state === 'made';
  const isRejected = kind === 'entry' && state === 'failed';
  // What was said while nobody knew is out of date.
  clearFailure();
  showNagAlert({
    type: isMade ? NagAlertTypes.SUCCESS : NagAlertTypes.WARNING,
    i18nKey: isMade
      ? made[kind]
      : isRejected
        ? 'errorMessaging.localErrors.entryRejected.title'
        : `openPayments.notFound.${kind}`,
    additionalOptions: {amount, depositAmount: amount},
    // It comes when nobody expects it, and only once.
    autoDismiss: false,
    disableModalDismiss: true,
  });
}

/** Ends payments of which the outcome was found after their page had stopped waiting. */
export function useSettlePayment() {
  const recordDeposit = useRecordDeposit();
  const {listEntry} = useListEntry();
  const {fetchWalletBalance} = useFetchWalletBalance();

  /** Whether there was something to tell. Somebody else may have found it meanwhile, or may wait for it again. */
  const settlePayment = (payment: OpenPayment, finding: Finding) => {
    const isLeft = openPayment(payment.id)?.isAwaited === false;
    if (!isLeft || !isSignedInAs(payment.playerId)) return false;
    const isMade = finding.state === 'made';
    endPayment(payment.id, finding);
    void untilAnswered(fetchWalletBalance);
    if (isMade && payment.kind === 'deposit') recordDeposit(payment);
    if (payment.kind === 'entry') {
      if (isMade) spendPicks(payment);
      const entryId = isMade ? finding.bookingId : payment.entryId;
      if (entryId) void listEntry({contestId: payment.contestId, entryId});
    }
    if (!isMade && payment.isGivenUp) return false;
    tell(payment, finding);
    return true;
  };

  return {settlePayment};
}

import {NagAlertTypes} from '@/constants/presentation';
import {ContestRenderTypes} from '@/constants/schema';
import {showFailure, showNagAlert} from '@/navigation';
import type {PendingPayment} from '@/store/payments';
import {getSpinResult} from '@/utils';

import type {PaymentLookup} from './paymentLookup';

const successKeys = {
  deposit: 'wallet.deposit.success',
  withdrawal: 'wallet.withdrawals.success',
  entry: 'pickSelection.successMessage',
};

/** Returns whether the outcome differs from the status that the player last saw. */
export function isNewToPlayer({reportedStatus}: PendingPayment, {status}: PaymentLookup) {
  if (status === 'completed') return reportedStatus !== 'completed';
  // A failed lookup doesn't mean that the payment has failed.
  if (status === 'unavailable') return false;
  return reportedStatus === 'unconfirmed';
}

export function showOutcomeBanner(payment: PendingPayment, lookup: PaymentLookup) {
  // Turn off `autoDismiss` to keep the banner open longer, because the player may not expect it.
  const options = {autoDismiss: false, disableModalDismiss: true};
  if (lookup.status === 'completed') {
    showNagAlert({type: NagAlertTypes.SUCCESS, ...getSuccessText(payment, lookup), ...options});
  } else {
    showFailure(null, {type: NagAlertTypes.WARNING, ...getFailureText(payment, lookup), ...options});
  }
}

function getSuccessText(payment: PendingPayment, {entry}: PaymentLookup) {
  const {kind, amount} = payment;
  const isSpin = kind === 'entry' && payment.contestRenderType === ContestRenderTypes.wheels;
  const spinResult = isSpin && entry && getSpinResult(entry);
  if (spinResult) return {i18nKey: 'wheels.left', additionalOptions: spinResult};
  return {i18nKey: successKeys[kind], additionalOptions: {depositAmount: amount}};
}

function getFailureText({kind, amount}: PendingPayment, {status}: PaymentLookup) {
  const isRejectedEntry = kind === 'entry' && status === 'rejected';
  const i18nKey = isRejectedEntry
    ? 'errorMessaging.localErrors.entryRejected.title'
    : `openPayments.notFound.${kind}`;
  return {i18nKey, additionalOptions: {amount}};
}

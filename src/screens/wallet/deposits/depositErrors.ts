import {showFailure} from '@/navigation';
import {NetworkingError} from '@/utils';

import type {DepositFailure} from './types';

/** The deposit may still go through, so the message tells the player not to deposit again. */
export const pendingDepositError = new NetworkingError({
  name: 'pending deposit fallback',
  message: 'Deposit is still pending.',
  errorCode: 'payments.0',
});
export const invalidCardInputsError = new NetworkingError({
  name: 'input error',
  message: 'invalid payment card inputs',
  errorCode: 'localErrors.invalidPaymentCardInputs',
});
export const rejectedDepositError = new NetworkingError({
  name: 'Rejected Deposit',
  message: 'The payment service declined the deposit after accepting it.',
  errorCode: 'payments.default',
});
/** The payment may still arrive, so the message promises to notify the player if it does. */
export const bankPaymentError = new NetworkingError({
  name: 'Bank Error',
  message: "The bank's page reported an error.",
  errorCode: 'localErrors.bankFailure',
});
/** The player may have already paid, so the message only suggests a retry if they haven't. */
export const bankPageTerminatedError = new NetworkingError({
  name: 'Bank Page Lost',
  message: "The OS terminated the bank's page.",
  errorCode: 'localErrors.bankPageLost',
});
/** The player has approved the order, so the message explains that nothing was charged. */
export const payPalNotCapturedError = new NetworkingError({
  name: 'PayPal Error',
  message: 'The player left before the order was captured.',
  errorCode: 'localErrors.payPalUnfinished',
});
/** The player has approved the order, so the message explains that nothing was charged. */
export const payPalLocationError = new NetworkingError({
  name: 'PayPal Error',
  message: 'The location check failed before the order was captured.',
  errorCode: 'localErrors.payPalUnlocated',
});

export const showDepositError = (error: DepositFailure['error']) =>
  showFailure(error, {
    defaultKey: 'errorMessaging.payments.default.content',
    disableModalDismiss: true,
  });

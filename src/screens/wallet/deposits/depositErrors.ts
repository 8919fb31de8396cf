import {showFailure} from '@/navigation';
import {NetworkingError} from '@/utils';

import type {DepositFailure} from './types';

/** Money may have moved. Whoever is told anything else pays twice. */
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
/** The payment service had taken it. */
export const rejectedDepositError = new NetworkingError({
  name: 'Rejected Deposit',
  message: 'The provider has refused the deposit.',
  errorCode: 'payments.default',
});
/** The page of a bank tells no more than that. Its answer may have got lost as well. */
export const bankPaymentError = new NetworkingError({
  name: 'Bank Error',
  message: 'The bank reports a failure, and no money has arrived.',
  errorCode: 'localErrors.bankFailure',
});
/** The player may have paid there before. */
export const bankPageTerminatedError = new NetworkingError({
  name: 'Bank Page Lost',
  message: "The system has ended the bank's page.",
  errorCode: 'localErrors.bankPageLost',
});
/** Approved at PayPal's, which takes no money yet. */
export const payPalNotCapturedError = new NetworkingError({
  name: 'PayPal Error',
  message: 'The player has left before the order was captured.',
  errorCode: 'localErrors.payPalUnfinished',
});
export const payPalLocationError = new NetworkingError({
  name: 'PayPal Error',
  message: 'The player could not be located before the order was captured.',
  errorCode: 'localErrors.payPalUnlocated',
});

export const showDepositError = (error: DepositFailure['error']) =>
  showFailure(error, {
    defaultKey: 'errorMessaging.payments.default.content',
    disableModalDismiss: true,
  });

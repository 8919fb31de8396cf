import {showFailure} from '@/navigation';
import {getNagAlertMessage, isRefusal, NetworkingError, type OperationError} from '@/utils';

import type {DepositFailure} from './types';

/** Money may have moved. Whoever is told anything else pays twice. */
export const pendingDeposit = new NetworkingError({
  name: 'pending deposit fallback',
  message: 'Deposit is still pending.',
  errorCode: 'payments.0',
});
export const unknownMethod = new NetworkingError({
  name: 'input error',
  message: 'invalid payment card inputs',
  errorCode: 'localErrors.invalidPaymentCardInputs',
});
export const noTransaction = new NetworkingError({
  name: 'Deposit Error',
  message: 'General Deposit Funds Error',
  errorCode: 'wallet.1.content',
});
/** The page of a bank tells no more than that. Its answer may have got lost as well. */
export const bankFailure = new NetworkingError({
  name: 'Bank Error',
  message: 'The bank reports a failure, and no money has arrived.',
  errorCode: 'localErrors.bankFailure',
});
/** Approved at PayPal's, which takes no money yet. */
export const payPalUnfinished = new NetworkingError({
  name: 'PayPal Error',
  message: 'The player has left before the order was captured.',
  errorCode: 'localErrors.payPalUnfinished',
});

/** The payment service has said no, and why. Any other failure may only have lost its answer. */
export const wasRefused = (error: OperationError) =>
  error.errorCode !== pendingDeposit.errorCode &&
  (isRefusal(error) || String(error.errorCode).startsWith('payments.'));

export const tellFailure = (error: DepositFailure['error']) =>
  showFailure(error, {
    ...getNagAlertMessage({error, defaultKey: 'errorMessaging.payments.default.content'}),
    disableModalDismiss: true,
  });

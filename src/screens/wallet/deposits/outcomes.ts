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

/** The payment service has said no, and why. Any other failure may only have lost its answer. */
export const wasRefused = (error: OperationError) =>
  error.errorCode !== pendingDeposit.errorCode &&
  (isRefusal(error) || String(error.errorCode).startsWith('payments.'));

export const tellFailure = (error: DepositFailure['error']) =>
  showFailure(error, {
    ...getNagAlertMessage({error, defaultKey: 'errorMessaging.payments.default.content'}),
    disableModalDismiss: true,
  });

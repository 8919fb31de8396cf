import type {CreatedEntry} from '@/services/records';
import {NetworkingError, type OperationError} from '@/utils';

import type {PaymentOutcome} from '../pendingPayments/payOnce';

/**
 * Callbacks that show the outcome of an entry. If a callback returns a promise, it must not resolve until the player
 * has seen the outcome.
 */
export type EntryHandlers = {
  onSuccess: (result: {entry: CreatedEntry}) => unknown;
  onPending: (result: {error: OperationError; entry: CreatedEntry}) => unknown;
  onError: (result: {error: OperationError}) => unknown;
};

type OutcomeEffects = {
  /** Whether the wallet balance may have changed and must be refetched. */
  mayHaveCharged: boolean;
  /** Whether to clear the picks so that the player can't pay for them again. */
  clearsPicks: boolean;
};

export const outcomeEffects: {[status in PaymentOutcome['status']]: OutcomeEffects} = {
  completed: {mayHaveCharged: true, clearsPicks: true},
  pending: {mayHaveCharged: true, clearsPicks: true},
  // Keep the picks in case the entry failed. `useDuplicatePaymentCheck` warns the player before a second payment.
  unconfirmed: {mayHaveCharged: true, clearsPicks: false},
  // The player was charged and then refunded.
  rejected: {mayHaveCharged: true, clearsPicks: false},
  failed: {mayHaveCharged: false, clearsPicks: false},
};

const createPendingError = () =>
  new NetworkingError({
    name: 'pending entry fallback',
    message: 'Entry is still pending.',
    errorCode: 'localErrors.entryStillPending',
  });

const createRejectedError = () =>
  new NetworkingError({
    name: 'Entry Rejected Error',
    message: 'Submitted entry was rejected.',
    errorCode: 'localErrors.entryRejected',
  });

export function callOutcomeHandler(outcome: PaymentOutcome, {onSuccess, onPending, onError}: EntryHandlers) {
  switch (outcome.status) {
    case 'completed':
      return outcome.entry ? onSuccess({entry: outcome.entry}) : undefined;
    case 'pending':
      if (!outcome.entry) return onError({error: createPendingError()});
      return onPending({error: createPendingError(), entry: outcome.entry});
    case 'unconfirmed':
      return onError({error: createPendingError()});
    case 'rejected':
      return onError({error: createRejectedError()});
    case 'failed':
      return onError({error: outcome.error});
  }
}

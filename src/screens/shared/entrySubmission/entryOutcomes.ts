import type {CreatedEntry} from '@/services/records';
import {NetworkingError, type OperationError} from '@/utils';

import type {PaymentOutcome} from '../pendingPayments/payOnce';

/** Who tells the player what has become of an entry. What they give back ends when the player has seen it. */
export type EntryHandlers = {
  onSuccess: (result: {entry: CreatedEntry}) => unknown;
  onPending: (result: {error: OperationError; entry: CreatedEntry}) => unknown;
  onError: (result: {error: OperationError}) => unknown;
};

/** What follows for the money and the picks. */
type Consequences = {
  /** The wallet may hold less than before, so its balance is read again. */
  mayHaveCharged: boolean;
  /** The picks are in an entry now. Another press must not pay for them once more. */
  clearsPicks: boolean;
};

export const outcomeEffects: {[status in PaymentOutcome['status']]: Consequences} = {
  completed: {mayHaveCharged: true, clearsPicks: true},
  pending: {mayHaveCharged: true, clearsPicks: true},
  // The next press asks first, as long as the entry may still arrive.
  unconfirmed: {mayHaveCharged: true, clearsPicks: false},
  // Charged, and paid back.
  rejected: {mayHaveCharged: true, clearsPicks: false},
  failed: {mayHaveCharged: false, clearsPicks: false},
};

const pendingError = () =>
  new NetworkingError({
    name: 'pending entry fallback',
    message: 'Entry is still pending.',
    errorCode: 'localErrors.entryStillPending',
  });
const rejectedError = () =>
  new NetworkingError({
    name: 'Entry Rejected Error',
    message: 'Submitted entry was rejected.',
    errorCode: 'localErrors.entryRejected',
  });

export function callOutcomeHandler(ending: PaymentOutcome, {onSuccess, onPending, onError}: EntryHandlers) {
  const entry = 'entry' in ending ? ending.entry : undefined;
  switch (ending.status) {
    case 'completed':
      return entry && onSuccess({entry});
    case 'failed':
      return onError({error: ending.error});
    case 'rejected':
      return onError({error: rejectedError()});
    default:
      return entry ? onPending({error: pendingError(), entry}) : onError({error: pendingError()});
  }
}

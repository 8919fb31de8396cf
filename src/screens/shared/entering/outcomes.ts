import type {CreatedEntry} from '@/services/records';
import {NetworkingError, type OperationError} from '@/utils';

export type EntrySubmitResult =
  | {entry: CreatedEntry; success: true; error: null}
  | {
      /** Created, but not decided yet. */
      entry?: CreatedEntry;
      success?: false;
      error: OperationError;
    };

/** Who tells the player what has become of an entry. */
export type EntryHandlers = {
  onSuccess: (result: {entry: CreatedEntry}) => unknown;
  onPending: (result: {error: OperationError; entry: CreatedEntry}) => unknown;
  onError: (result: {error: OperationError}) => unknown;
};

/** What follows for the money and the picks. */
type Ending = {
  /** The wallet may hold less than before, so its balance is read again. */
  mayHaveCharged: boolean;
  /** The picks are in an entry now. Another press must not pay for them once more. */
  spendsPicks: boolean;
};

const endings = {
  accepted: {mayHaveCharged: true, spendsPicks: true},
  pending: {mayHaveCharged: true, spendsPicks: true},
  // Neither the answer nor the player's entries could be had. The next press looks for the entry before it sends one.
  unanswered: {mayHaveCharged: true, spendsPicks: false},
  // Charged, and paid back.
  rejected: {mayHaveCharged: true, spendsPicks: false},
  refused: {mayHaveCharged: false, spendsPicks: false},
} satisfies {[outcome: string]: Ending};

const PENDING = 'localErrors.entryStillPending';
const REJECTED = 'localErrors.entryRejected';

export const pendingError = () =>
  new NetworkingError({
    name: 'pending entry fallback',
    message: 'Entry is still pending.',
    errorCode: PENDING,
  });
export const rejectedError = () =>
  new NetworkingError({
    name: 'Entry Rejected Error',
    message: 'Submitted entry was rejected.',
    errorCode: REJECTED,
  });

function outcomeOf({error, entry}: EntrySubmitResult): keyof typeof endings {
  if (!error) return 'accepted';
  if (error.errorCode === PENDING) return entry ? 'pending' : 'unanswered';
  return error.errorCode === REJECTED ? 'rejected' : 'refused';
}

export function tell(result: EntrySubmitResult, {onSuccess, onPending, onError}: EntryHandlers) {
  if (!result.error) return onSuccess(result);
  const {error, entry} = result;
  return entry ? onPending({error, entry}) : onError({error});
}

export const endingOf = (result: EntrySubmitResult): Ending => endings[outcomeOf(result)];

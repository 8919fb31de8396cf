/*
 * Builds the errors for an entry that is still undecided or was turned down, a new
 * `NetworkingError` on each call.
 */
import {NetworkingError} from '@/utils';

export const createPendingError = () =>
  new NetworkingError({
    name: 'pending entry fallback',
    message: 'Entry is still pending.',
    errorCode: 'localErrors.entryStillPending',
  });

export const createRejectedError = () =>
  new NetworkingError({
    name: 'Entry Rejected Error',
    message: 'Submitted entry was rejected.',
    errorCode: 'localErrors.entryRejected',
  });

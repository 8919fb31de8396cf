import {isClientError, NoResponseError, PlayerChangedError} from './errors';

/** Returns whether the backend definitely didn't execute the request. After other errors, it may have. */
export function isDefiniteFailure(error: unknown) {
  const lacksResponse = error instanceof NoResponseError || error instanceof PlayerChangedError;
  return lacksResponse ? error.wasNeverExecuted : isClientError(error);
}

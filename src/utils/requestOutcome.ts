import {STATUS_CODES} from '@/constants/networking';

import {isClientError, NetworkingError, NoResponseError, PlayerChangedError} from './errors';

/** Returns whether the backend definitely didn't execute the request. After other errors, it may have. */
export function isDefiniteFailure(error: unknown) {
  const lacksResponse = error instanceof NoResponseError || error instanceof PlayerChangedError;
  return lacksResponse ? error.wasNeverExecuted : isClientError(error);
}

/**
 * Returns whether the backend may still be working on the request. This is possible if there was no response, or only
 * one from a gateway.
 */
export function mayStillBeRunning(error: NetworkingError) {
  const {statusCode} = error;
  const isFromGateway = statusCode !== undefined && statusCode > STATUS_CODES.SERVER_ERROR;
  return statusCode === undefined || isFromGateway;
}

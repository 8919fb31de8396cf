import {STATUS_CODES} from '@/constants/networking';

import {isClientError, NetworkingError, NoResponseError, PlayerChangedError} from './errors';

/** Returns whether the backend certainly didn't execute the request. After other errors, it may have executed it. */
export function isDefiniteFailure(error: unknown) {
  const lacksResponse = error instanceof NoResponseError || error instanceof PlayerChangedError;
  return lacksResponse ? error.wasNeverExecuted : isClientError(error);
}

/** Returns whether the backend may still be working on the request, because only a gateway or nobody has responded. */
export function mayStillBeRunning(error: NetworkingError) {
  const {statusCode} = error;
  const isFromGateway = statusCode !== undefined && statusCode > STATUS_CODES.SERVER_ERROR;
  return statusCode === undefined || isFromGateway;
}

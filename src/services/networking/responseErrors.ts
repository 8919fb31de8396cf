import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import {NetworkingError, NoResponseError, UNSPECIFIED_ERROR} from '@/utils/errors';

/** Statuses whose response body explains the error. */
const explainedErrorStatuses: number[] = [
  STATUS_CODES.BAD_REQUEST,
  STATUS_CODES.NOT_AUTHORIZED,
  STATUS_CODES.FORBIDDEN,
  STATUS_CODES.NOT_FOUND,
  STATUS_CODES.SERVER_ERROR,
];

/**
 * After these 4xx statuses, the backend may still have carried out the request: timeout, conflict, and canceled
 * request.
 */
const possiblyExecutedStatuses = [408, 409, 499];

/** Creates the error for a response that doesn't explain what went wrong. */
export function createUnexplainedError(status: number) {
  // Other 4xx responses come from a gateway that rejected the request, for example because of a rate limit.
  const wasNeverExecuted = status >= 400 && status < 500 && !possiblyExecutedStatuses.includes(status);
  return new NoResponseError(wasNeverExecuted);
}

/** Creates the error for a response with an error status. `errorDetails` is the part of its body that describes the error. */
export function createErrorFromStatus(status: number, errorDetails: AxiosResponse['data']) {
  const isExplained = errorDetails && explainedErrorStatuses.includes(status);
  if (!isExplained) return createUnexplainedError(status);
  return new NetworkingError({
    name: 'Server Error',
    message: errorDetails.message,
    errorCode: errorDetails.code ?? UNSPECIFIED_ERROR,
    // Some servers send text instead of a number as the status.
    statusCode: Number(errorDetails.status) || status,
  });
}

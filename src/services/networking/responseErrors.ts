import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import {NetworkingError, NoResponseError, UNSPECIFIED_ERROR} from '@/utils/errors';

/** Error statuses with a response body that explains the error. */
const explainedErrorStatuses: number[] = [
  STATUS_CODES.BAD_REQUEST,
  STATUS_CODES.NOT_AUTHORIZED,
  STATUS_CODES.FORBIDDEN,
  STATUS_CODES.NOT_FOUND,
  STATUS_CODES.SERVER_ERROR,
];

/**
 * The backend may have processed the request despite these 4xx statuses: timeout, conflict, and client closed request.
 */
const possiblyExecutedStatuses = [408, 409, 499];

/** Creates the error for a response that doesn't explain what went wrong. */
export function createUnexplainedError(status: number) {
  // Other 4xx responses come from a gateway that rejected the request, for example because of a rate limit.
  const wasNeverExecuted = status >= 400 && status < 500 && !possiblyExecutedStatuses.includes(status);
  return new NoResponseError(wasNeverExecuted);
}

/** Creates the error for a response with an error status. `errorDetails` is the part of the body that describes it. */
export function createErrorFromStatus(status: number, errorDetails: AxiosResponse['data']) {
  const isExplained = errorDetails && explainedErrorStatuses.includes(status);
  if (!isExplained) return createUnexplainedError(status);
  return new NetworkingError({
    name: 'Server Error',
    message: errorDetails.message,
    errorCode: errorDetails.code ?? UNSPECIFIED_ERROR,
    // Some servers send a status that isn't a number.
    statusCode: Number(errorDetails.status) || status,
  });
}

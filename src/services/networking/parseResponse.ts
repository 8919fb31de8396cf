import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import {NetworkingError, NoResponseError} from '@/utils/errors';
import {isHtmlResponse} from '@/utils/responses';

import {addPagination} from './addPagination';
import {isRecord} from './isRecord';

const successStatuses: number[] = [
  STATUS_CODES.SUCCESS_OK,
  STATUS_CODES.SUCCESS_CREATED,
  STATUS_CODES.SUCCESS_NO_CONTENT,
];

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
const ambiguousStatuses = [408, 409, 499];

/**
 * Returns whether a gateway rejected the request before it reached the backend, for example because of a rate limit.
 */
const isRejectedByGateway = (status: number) =>
  status >= 400 && status < 500 && !ambiguousStatuses.includes(status);

/** Whether the connection broke in the middle of a JSON body. Axios then returns the unparsed text. */
const isTruncatedJson = ({data}: AxiosResponse) => typeof data === 'string' && /^\s*[{[]/.test(data);

/** Returns the status in the error body if a gateway forwarded the error with a success status. */
function getActualStatus({status}: AxiosResponse, errorBody: unknown) {
  if (!successStatuses.includes(status)) return status;
  if (!isRecord(errorBody) || !errorBody.code) return status;
  const forwardedStatus = Number(errorBody.status);
  return forwardedStatus >= STATUS_CODES.BAD_REQUEST ? forwardedStatus : status;
}

/** Returns whether the body reports an error. Some servers send errors with a success status. */
const reportsError = (body: unknown) => isRecord(body) && (Boolean(body.error) || body.success === false);

/** Returns the response body. Throws if the response reports an error or doesn't come from the backend. */
export function parseResponse(response: AxiosResponse): unknown {
  if (isHtmlResponse(response) || isTruncatedJson(response)) {
    throw new NoResponseError(isRejectedByGateway(response.status));
  }

  const body = addPagination(response);
  const isGraphQL = response.headers['is-graphql'] === 'true';
  if (isGraphQL) return body;

  const hasNestedError = isRecord(body) && !body.code && isRecord(body.error);
  const errorBody = hasNestedError ? body.error : body;
  const status = getActualStatus(response, errorBody);
  const isSuccess = successStatuses.includes(status) && !reportsError(body);
  if (isSuccess) return body;

  const isExplained = errorBody && explainedErrorStatuses.includes(status);
  if (!isExplained) throw new NoResponseError(isRejectedByGateway(status));
  throw new NetworkingError({
    name: 'Server Error',
    message: errorBody.message,
    errorCode: errorBody.code ?? 2,
    // Some servers send text instead of a number as the status.
    statusCode: Number(errorBody.status) || status,
  });
}

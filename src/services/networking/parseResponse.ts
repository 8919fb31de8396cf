import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import {NetworkingError, NoResponseError, UNSPECIFIED_ERROR} from '@/utils/errors';
import {isHtmlResponse} from '@/utils/isHtmlResponse';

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
const possiblyExecutedStatuses = [408, 409, 499];

type Body = AxiosResponse['data'];

/** Whether the connection broke in the middle of a JSON body. Axios then returns the unparsed text. */
const isTruncatedJson = ({data}: AxiosResponse) => typeof data === 'string' && /^\s*[{[]/.test(data);

/** Returns the part of the body that describes an error. Some servers nest it in the field `error`. */
function getErrorDetails(body: Body): Body {
  const isNested = isRecord(body) && !body.code && isRecord(body.error);
  return isNested ? body.error : body;
}

/** Returns the status in the body if a gateway forwarded an error with a success status. */
function getForwardedErrorStatus(errorDetails: Body) {
  if (!isRecord(errorDetails) || !errorDetails.code) return undefined;
  const status = Number(errorDetails.status);
  return status >= STATUS_CODES.BAD_REQUEST ? status : undefined;
}

/** Creates the error for a response that doesn't explain what went wrong. */
function createUnexplainedError(status: number) {
  // Other 4xx responses come from a gateway that rejected the request, for example because of a rate limit.
  const wasNeverExecuted = status >= 400 && status < 500 && !possiblyExecutedStatuses.includes(status);
  return new NoResponseError(wasNeverExecuted);
}

function createErrorFromStatus(status: number, errorDetails: Body) {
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

/** Returns the response body. Throws if the response reports an error or doesn't come from the backend. */
export function parseResponse(response: AxiosResponse): unknown {
  const {status} = response;
  if (isHtmlResponse(response) || isTruncatedJson(response)) throw createUnexplainedError(status);

  const body = addPagination(response);
  const isGraphQL = response.headers['is-graphql'] === 'true';
  if (isGraphQL) return body;

  const errorDetails = getErrorDetails(body);
  if (!successStatuses.includes(status)) throw createErrorFromStatus(status, errorDetails);

  // Some servers and gateways send errors with a success status.
  const forwardedErrorStatus = getForwardedErrorStatus(errorDetails);
  if (forwardedErrorStatus) throw createErrorFromStatus(forwardedErrorStatus, errorDetails);
  const reportsFailure = isRecord(body) && (Boolean(body.error) || body.success === false);
  if (reportsFailure) throw createUnexplainedError(status);

  return body;
}

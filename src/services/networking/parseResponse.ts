import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import type {PaginationData} from '@/services/records';
import {NetworkingError, NoResponseError} from '@/utils/errors';
import {dropNulls, isHtmlResponse} from '@/utils/responses';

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

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Returns whether the connection failed in the middle of a JSON body. Axios returns such a body as text. */
const isTruncatedJson = ({data}: AxiosResponse) => typeof data === 'string' && /^\s*[{[]/.test(data);

function getPagination({headers}: AxiosResponse): PaginationData {
  const headerValues = {
    page: headers['pagination-page'],
    count: headers['pagination-count'],
    totalPages: headers['pagination-totalpages'],
  };
  return {
    hasMoreResults: headers['pagination-hasmoreresults'] === 'true',
    ...Object.fromEntries(Object.entries(headerValues).filter(([, value]) => value)),
  };
}

/** Adds `_metaData` to the response body. Arrays are wrapped as `{data: array, _metaData}`. */
function addPagination(response: AxiosResponse) {
  const data = dropNulls(response.data);
  const body = Array.isArray(data) ? {data} : data;
  return isRecord(body) ? {...body, _metaData: getPagination(response)} : body;
}

/**
 * Returns the actual status of the response. Some gateways forward errors with a success status, and the actual status
 * is in the body.
 */
function getActualStatus({status}: AxiosResponse, errorBody: unknown) {
  const isError =
    isRecord(errorBody) && errorBody.code && Number(errorBody.status) >= STATUS_CODES.BAD_REQUEST;
  return isError && successStatuses.includes(status) ? Number(errorBody.status) : status;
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
  if (successStatuses.includes(status) && !reportsError(body)) return body;

  if (!explainedErrorStatuses.includes(status) || !errorBody) {
    throw new NoResponseError(isRejectedByGateway(status));
  }
  throw new NetworkingError({
    name: 'Server Error',
    message: errorBody.message,
    errorCode: errorBody.code ?? 2,
    // Some servers send text instead of a number as the status.
    statusCode: Number(errorBody.status) || status,
  });
}

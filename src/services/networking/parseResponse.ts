import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import {isHtmlResponse} from '@/utils/isHtmlResponse';

import {addPagination} from './addPagination';
import {isRecord} from './isRecord';
import {createErrorFromStatus, createUnexplainedError} from './responseErrors';

const successStatuses: number[] = [
  STATUS_CODES.SUCCESS_OK,
  STATUS_CODES.SUCCESS_CREATED,
  STATUS_CODES.SUCCESS_NO_CONTENT,
];

type Body = AxiosResponse['data'];

/** Returns whether the connection dropped in the middle of a JSON body. Axios returns such a body as text. */
const isTruncatedJson = ({data}: AxiosResponse) => typeof data === 'string' && /^\s*[{[]/.test(data);

/** Returns the part of the body that describes an error. Some servers nest it in an `error` field. */
function getErrorDetails(body: Body): Body {
  const isNested = isRecord(body) && !body.code && isRecord(body.error);
  return isNested ? body.error : body;
}

/** Returns the original error status from the body if a gateway forwarded the error with a success status. */
function getForwardedErrorStatus(errorDetails: Body) {
  if (!isRecord(errorDetails) || !errorDetails.code) return undefined;
  const status = Number(errorDetails.status);
  return status >= STATUS_CODES.BAD_REQUEST ? status : undefined;
}

/** Returns the response body. Throws if the response reports an error or doesn't come from the backend. */
export function parseResponse(response: AxiosResponse, {returnsDeposit = false} = {}): unknown {
  const {status} = response;
  if (isHtmlResponse(response) || isTruncatedJson(response)) throw createUnexplainedError(status);

  const body = addPagination(response);
  const isGraphQL = response.headers['is-graphql'] === 'true';
  if (isGraphQL) return body;

  if (!successStatuses.includes(status)) throw createErrorFromStatus(status, getErrorDetails(body));

  // If a deposit has a status, `error` only contains the reason for it, and the request itself hasn't failed.
  if (returnsDeposit && isRecord(body) && body._id && body.status) delete body.error;

  // Some servers and gateways send errors with a success status.
  const errorDetails = getErrorDetails(body);
  const forwardedErrorStatus = getForwardedErrorStatus(errorDetails);
  if (forwardedErrorStatus) throw createErrorFromStatus(forwardedErrorStatus, errorDetails);
  const reportsFailure = isRecord(body) && (Boolean(body.error) || body.success === false);
  if (reportsFailure) throw createUnexplainedError(status);

  return body;
}

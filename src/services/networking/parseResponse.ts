import type {AxiosResponse} from 'axios';

import {STATUS_CODES} from '@/constants/networking';
import type {PaginationData} from '@/services/records';
import {NetworkingError, NoResponseError} from '@/utils/errors';
import {dropNulls, isHtmlResponse} from '@/utils/responses';

const successes: number[] = [
  STATUS_CODES.SUCCESS_OK,
  STATUS_CODES.SUCCESS_CREATED,
  STATUS_CODES.SUCCESS_NO_CONTENT,
];
const explained: number[] = [
  STATUS_CODES.BAD_REQUEST,
  STATUS_CODES.NOT_AUTHORIZED,
  STATUS_CODES.FORBIDDEN,
  STATUS_CODES.NOT_FOUND,
  STATUS_CODES.SERVER_ERROR,
];

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function paginationOf({headers}: AxiosResponse): PaginationData {
  const texts = {
    page: headers['pagination-page'],
    count: headers['pagination-count'],
    totalPages: headers['pagination-totalpages'],
  };
  return {
    hasMoreResults: headers['pagination-hasmoreresults'] === 'true',
    ...Object.fromEntries(Object.entries(texts).filter(([, text]) => text)),
  };
}

/** Every record reply carries `_metaData`; a list arrives as `{data: list, _metaData}`. */
function withPagination(reply: AxiosResponse) {
  const sent = dropNulls(reply.data);
  const body = Array.isArray(sent) ? {data: sent} : sent;
  return isRecord(body) ? {...body, _metaData: paginationOf(reply)} : body;
}

/** A gateway may hand a refusal on as a success; the refusal itself still says what it is. */
function statusOf({status}: AxiosResponse, body: unknown) {
  const isRefused = isRecord(body) && body.code && Number(body.status) >= STATUS_CODES.BAD_REQUEST;
  return isRefused && successes.includes(status) ? Number(body.status) : status;
}

/** Some servers answer everything with a success. What has become of the request isn't known by that. */
const hasGoneWrong = (body: unknown) => isRecord(body) && (Boolean(body.error) || body.success === false);

/** A record or list whose end got lost on its way arrives as text. Read as an answer, it would say that there is nothing. */
const isCutOff = ({data}: AxiosResponse) => typeof data === 'string' && /^\s*[{[]/.test(data);

/** They may also come when the request was too slow, had arrived before, or was given up while it was carried out. */
const ambiguousStatusCodes = [408, 409, 499];

/** What stands before the servers refuses what it doesn't hand on, such as from a network with too many players. */
const wasTurnedAway = (status: number) =>
  status >= 400 && status < 500 && !ambiguousStatusCodes.includes(status);

/** The body that the caller wants, or the failure that the reply means. */
export function parseResponse(reply: AxiosResponse): unknown {
  if (isHtmlResponse(reply) || isCutOff(reply)) throw new NoResponseError(wasTurnedAway(reply.status));
  const body = withPagination(reply);
  const isWrapped = isRecord(body) && !body.code && isRecord(body.error);
  const refusal = isWrapped ? body.error : body;
  const replyStatus = statusOf(reply, refusal);
  if (reply.headers['is-graphql'] === 'true') return body;
  if (successes.includes(replyStatus) && !hasGoneWrong(body)) return body;
  if (!explained.includes(replyStatus) || !refusal) throw new NoResponseError(wasTurnedAway(replyStatus));
  const {message, code, status} = refusal;
  throw new NetworkingError({
    name: 'Server Error',
    message,
    errorCode: code ?? 2,
    // Some say it in a word.
    statusCode: Number(status) || replyStatus,
  });
}

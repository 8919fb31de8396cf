/*
 * Holds the vocabulary of the network layer: request methods, token errors, status codes, and
 * messages. The sign-out list is built from the token error codes, and the message table reuses
 * the status codes as keys, so changing a code in one place updates both uses.
 */
import {createEnum} from './enums';

/**
 * `GRAPHQL` is the one member that isn't a standard HTTP verb, so code can't assume that each
 * value is a valid request method.
 */
export const HTTP_METHODS = createEnum('GET', 'POST', 'PATCH', 'PUT', 'DELETE', 'GRAPHQL');

/** Error codes for rejected access tokens. */
export const ERROR_CODES = {
  JWT_EXPIRED: 'core.1',
  JWT_MISSING: 'core.2',
  JWT_PARSE_ERROR: 'core.3',
  INVALID_TOKEN_TYPE: 'core.9',
  JWT_INVALID_VERSION: 'core.11',
} as const;

/** Errors that sign the player out. `JWT_EXPIRED` isn't included, because the app refreshes the session instead. */
export const LOGOUT_ERROR_CODES: readonly string[] = [
  ERROR_CODES.JWT_MISSING,
  ERROR_CODES.INVALID_TOKEN_TYPE,
  ERROR_CODES.JWT_PARSE_ERROR,
  ERROR_CODES.JWT_INVALID_VERSION,
];

/**
 * A selection, not the full range of HTTP statuses. Other codes can still arrive.
 */
export const STATUS_CODES = {
  SUCCESS_OK: 200,
  SUCCESS_CREATED: 201,
  SUCCESS_NO_CONTENT: 204,
  BAD_REQUEST: 400,
  NOT_AUTHORIZED: 401,
  FORBIDDEN: 403,
  NOT_FOUND: 404,
  SERVER_ERROR: 500,
} as const;

/**
 * Mixes named messages with messages keyed by status: `NETWORK_ERRORS[404]` is "Not found".
 * Success codes and unlisted errors, such as 502, have no entry, so a lookup by a raw status needs
 * a fallback.
 */
export const NETWORK_ERRORS = {
  GRAPHQL_DATA: 'graphQL: A data object containing operationName and query is required.',
  GRAPHQL_OPERATION_NAME: 'graphQL: An operationName is required.',
  GRAPHQL_QUERY: 'graphQL: A query is required.',
  SOMETHING_WENT_WRONG: 'Something went wrong',
  MISSING_ACCESS_TOKEN: 'Missing access token',
  MISSING_REFRESH_TOKEN: 'Missing refresh token',
  REFRESH_TOKEN_FAILED: 'Failed to refresh access token',
  INVALID_TOKEN: 'Invalid token',
  [STATUS_CODES.BAD_REQUEST]: 'Bad request',
  [STATUS_CODES.NOT_AUTHORIZED]: 'Not authorized',
  [STATUS_CODES.FORBIDDEN]: 'Forbidden',
  [STATUS_CODES.NOT_FOUND]: 'Not found',
  [STATUS_CODES.SERVER_ERROR]: 'Server error',
} as const;

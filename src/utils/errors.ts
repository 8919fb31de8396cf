import {STATUS_CODES} from '@/constants/networking';

/** The `errorCode` of errors that have no specific code. */
export const UNSPECIFIED_ERROR = 2;

export const GENERIC_MESSAGE = 'Something went wrong. Please try again later.';

/**
 * A failed request to the backend. There are four kinds:
 * - Client errors (`isClientError`): the backend rejected the request.
 * - Server errors: the backend failed, and may have executed the request.
 * - `NoResponseError`: the backend's response didn't arrive.
 * - `PlayerChangedError`: the player has signed out since the request.
 */
export class NetworkingError extends Error {
  /** The code of the message that players see, such as "usr.6" or "localErrors.entryRejected". */
  readonly errorCode: string | number;
  readonly statusCode?: number;

  constructor({
    name,
    message,
    errorCode,
    statusCode,
  }: {
    name: string;
    message?: string;
    errorCode: string | number;
    statusCode?: number;
  }) {
    super(message);
    this.name = name;
    this.errorCode = errorCode;
    this.statusCode = statusCode;
  }
}

/** Creates an error for a successful response that lacks the requested object. */
export const createNotFoundError = (objectName: 'contest' | 'question') =>
  new NetworkingError({
    name: `No ${objectName}`,
    message: `The response contains no ${objectName}`,
    errorCode: UNSPECIFIED_ERROR,
    statusCode: STATUS_CODES.NOT_FOUND,
  });

export const isNotFoundError = (error?: OperationError | null) =>
  error?.statusCode === STATUS_CODES.NOT_FOUND;

/**
 * Error for requests that the backend didn't respond to. Something else may have responded instead, such as a gateway.
 * The backend may still have executed the request.
 */
export class NoResponseError extends NetworkingError {
  /**
   * `wasNeverExecuted` is true if the backend definitely didn't execute the request. For example, a gateway rejected
   * it, or the session has expired and can't be refreshed yet.
   */
  constructor(readonly wasNeverExecuted = false) {
    super({name: 'Error', message: GENERIC_MESSAGE, errorCode: UNSPECIFIED_ERROR});
  }
}

/** Error for requests that finish after their player has signed out. The next player must not see the result. */
export class PlayerChangedError extends NetworkingError {
  /** `wasNeverExecuted` is true if the backend definitely didn't execute the request. */
  constructor(readonly wasNeverExecuted = false) {
    super({name: 'Player Changed', errorCode: 'localErrors.playerChanged'});
  }
}

/** Returns whether the backend rejected the request (4xx). A retry would fail too. */
export const isClientError = (error: unknown) =>
  error instanceof NetworkingError && Math.floor((error.statusCode ?? 0) / 100) === 4;

/** The error that an operation returns to its screen. Only a `NetworkingError` has the two codes. */
export type OperationError = Error & {errorCode?: string | number; statusCode?: number};

/** Converts a caught value to an `Error`, because code can throw any value. */
export const toError = (cause: unknown): OperationError =>
  cause instanceof Error ? cause : new Error(String(cause));

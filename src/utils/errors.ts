import {STATUS_CODES} from '@/constants/networking';
import {crashReports} from '@/platform/crashReports';

/** The failure of a call to the backend. Screens choose their text by its `errorCode`. */
export class NetworkingError extends Error {
  /** Such as "usr.6" or "localErrors.entryRejected"; 2 when the failure has no code of its own. */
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

/** A reply came, but without what it was asked for: it isn't there any more. */
export const createNotFoundError = (thing: 'contest' | 'question') =>
  new NetworkingError({
    name: `No ${thing}`,
    message: `The reply holds no ${thing}`,
    errorCode: 2,
    statusCode: STATUS_CODES.NOT_FOUND,
  });

export const isNotFoundError = (error?: OperationError | null) =>
  error?.statusCode === STATUS_CODES.NOT_FOUND;

/** No answer came, or none of the backend's own: nothing is known by it. */
export class NoResponseError extends NetworkingError {
  /**
   * What was asked for has not been done all the same: it came with an expired session that can't be renewed yet, or was
   * turned away before the backend.
   */
  constructor(readonly isUndone = false) {
    super({name: 'Error', message: 'Something went wrong. Please try again later.', errorCode: 2});
  }
}

/** Whoever asked has left since. The answer is for nobody, least of all for the next player. */
export class PlayerChangedError extends NetworkingError {
  /** All that still matters of the answer: what was asked for has not been done. */
  constructor(readonly isUndone = false) {
    super({name: 'Player Changed', errorCode: 'localErrors.playerChanged'});
  }
}

/** The backend has said no, and would say it again. */
export const isClientError = (cause: unknown) =>
  cause instanceof NetworkingError && Math.floor((cause.statusCode ?? 0) / 100) === 4;

/** After any other failure the backend may have done what it was asked, and only the answer got lost. */
export const isDefiniteFailure = (cause: unknown) =>
  cause instanceof NoResponseError || cause instanceof PlayerChangedError
    ? cause.isUndone
    : isClientError(cause);

/**
 * Reports anything caught that went wrong. A transport's error holds the whole request, with the bearer token or a password in
 * it, so only what tells failures apart is handed over.
 */
export function recordFailure(cause: unknown) {
  if (cause instanceof PlayerChangedError) return;
  const {name, message, stack, errorCode, code, statusCode, status} = Object(cause);
  const report = new Error(message ?? (typeof cause === 'string' ? cause : 'Unknown failure'));
  crashReports.recordError(
    Object.assign(report, {
      name: name ?? report.name,
      stack: stack ?? report.stack,
      code: errorCode ?? code,
      status: statusCode ?? status,
    }),
  );
}

/** What a failed operation hands to its screen; only errors of our own backend have a code. */
export type OperationError = Error & {errorCode?: string | number; statusCode?: number};

/** Anything can be thrown. */
export const toError = (cause: unknown): OperationError =>
  cause instanceof Error ? cause : new Error(String(cause));

/** What an operation answers when a call failed. */
export function handleNetworkError(cause: unknown): {error: OperationError} {
  recordFailure(cause);
  if (cause instanceof Error) return {error: cause};
  return {
    error: new NetworkingError({
      name: 'Server Error',
      message: 'Something went wrong. Please try again later.',
      errorCode: 2,
    }),
  };
}

export function crashlyticsSetUserIdAndLoginStatus(userId?: string | null) {
  crashReports.setUserId(userId ?? '');
  crashReports.setAttribute('isLoggedIn', String(Boolean(userId)));
}

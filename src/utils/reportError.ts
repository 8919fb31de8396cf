import type {AxiosError} from 'axios';

import {crashReports} from '@/platform/crashReports';

import {
  GENERIC_MESSAGE,
  NetworkingError,
  PlayerChangedError,
  UNSPECIFIED_ERROR,
  type OperationError,
} from './errors';

/**
 * Sends an error to the crash reporting service. Copies only the fields that identify the error, because HTTP errors
 * contain the whole request, including access tokens and passwords.
 */
export function reportError(cause: unknown) {
  if (cause instanceof PlayerChangedError) return;
  const error: Partial<NetworkingError & AxiosError> = cause ?? {};
  const defaultMessage = typeof cause === 'string' ? cause : 'Unknown error';
  const report = new Error(error.message ?? defaultMessage);
  crashReports.recordError(
    Object.assign(report, {
      name: error.name ?? report.name,
      stack: error.stack ?? report.stack,
      code: error.errorCode ?? error.code,
      status: error.statusCode ?? error.status,
    }),
  );
}

/** Reports an error, and returns it as the result of an operation. */
export function handleNetworkError(cause: unknown): {error: OperationError} {
  reportError(cause);
  if (cause instanceof Error) return {error: cause};
  return {
    error: new NetworkingError({
      name: 'Server Error',
      message: GENERIC_MESSAGE,
      errorCode: UNSPECIFIED_ERROR,
    }),
  };
}

export function crashlyticsSetUserIdAndLoginStatus(userId?: string | null) {
  crashReports.setUserId(userId ?? '');
  crashReports.setAttribute('isLoggedIn', String(Boolean(userId)));
}

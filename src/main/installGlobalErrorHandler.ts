import {reportError} from '@/utils';

/** Reports uncaught errors instead of crashing the app. `ScreenBoundary` handles errors during rendering. */
export function installGlobalErrorHandler() {
  const isBrowser = typeof ErrorUtils === 'undefined';
  if (isBrowser) return;
  const defaultHandler = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler(error => {
    reportError(error);
    const isFatal = false;
    defaultHandler(error, isFatal);
  });
}

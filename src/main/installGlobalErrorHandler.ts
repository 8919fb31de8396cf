import {reportError} from '@/utils';

/**
 * Reports uncaught errors without crashing the app. By default, iOS and Android end the app after any error in a press
 * handler, a timer, or a listener, even during a payment. `ScreenBoundary` handles errors during rendering.
 */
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

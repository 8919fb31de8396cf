import {recordFailure} from '@/utils';

/**
 * Phones end the whole client when a press, a timer or the answer to an event fails, in the middle of a payment too.
 * Browsers go on, and so do phones from now on. What can't be drawn stays with the boundary of its screen.
 */
export function installGlobalErrorHandler() {
  // Browsers have none.
  if (typeof ErrorUtils === 'undefined') return;
  const report = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler(failure => {
    recordFailure(failure);
    report(failure, false);
  });
}

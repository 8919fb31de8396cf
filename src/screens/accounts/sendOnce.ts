import {isRefusal} from '@/utils';

/** Kept while visitors go from page to page. */
let unanswered = '';

/** Whether it was sent, and nobody knows whether it arrived. */
export const isUnanswered = (what: string) => what !== '' && what === unanswered;

/**
 * Sends what the backend takes only once. When it is refused after an answer got lost, it has most likely been taken the
 * first time: the refusal is handed back, as a doubt that a log-in can clear.
 */
export async function sendOnce(what: string, send: () => Promise<unknown>): Promise<{doubt?: unknown}> {
  const isRepeated = isUnanswered(what);
  try {
    await send();
    unanswered = '';
    return {};
  } catch (cause) {
    if (isRepeated && isRefusal(cause)) return {doubt: cause};
    unanswered = isRefusal(cause) ? '' : what;
    throw cause;
  }
}

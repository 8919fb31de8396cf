import {useRef} from 'react';

import {isRefusal} from '@/utils';

/**
 * Sends what the backend takes only once. When it is refused after an answer got lost, it has most likely been taken the
 * first time: the refusal is handed back, as a doubt that a log-in can clear.
 */
export function useSendOnce() {
  const unanswered = useRef('');
  return async (what: string, send: () => Promise<unknown>): Promise<{doubt?: unknown}> => {
    const isRepeated = unanswered.current === what;
    try {
      await send();
      return {};
    } catch (cause) {
      if (isRepeated && isRefusal(cause)) return {doubt: cause};
      unanswered.current = isRefusal(cause) ? '' : what;
      throw cause;
    }
  };
}

import {useCallback, useRef} from 'react';

/**
 * Replies overtake each other. Called with each request, it tells whether the reply comes too late: one to a newer
 * request has been used already.
 */
export function useReplyOrder() {
  const turns = useRef({begun: 0, used: 0});
  return useCallback(() => {
    const turn = ++turns.current.begun;
    return {
      isLate: () => turn < turns.current.used,
      use: () => void (turns.current.used = turn),
    };
  }, []);
}

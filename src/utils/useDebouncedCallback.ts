import {useCallback, useEffect, useRef} from 'react';

/**
 * Runs the action once, when no call came for a while, and at the latest when the longest wait is over: calls may never
 * end. A run still waiting ends with its owner.
 */
export function useDebouncedCallback(action: () => void, quietTime: number, longestWait = 6 * quietTime) {
  const latestAction = useRef(action);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const firstCall = useRef<number>(undefined);
  useEffect(() => {
    latestAction.current = action;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  return useCallback(() => {
    firstCall.current ??= performance.now();
    const left = firstCall.current + longestWait - performance.now();
    clearTimeout(timer.current);
    timer.current = setTimeout(
      () => {
        firstCall.current = undefined;
        latestAction.current();
      },
      Math.max(0, Math.min(quietTime, left)),
    );
  }, [quietTime, longestWait]);
}

import {useCallback, useEffect, useRef} from 'react';

/** Runs the action at once, and then not again for a while: presses that follow each other closely mean one. */
export function useThrottled(action: () => void, quietTime: number) {
  const latestAction = useRef(action);
  const lastRun = useRef(-Infinity);
  useEffect(() => {
    latestAction.current = action;
  });

  return useCallback(() => {
    const now = performance.now();
    if (now - lastRun.current < quietTime) return;
    lastRun.current = now;
    latestAction.current();
  }, [quietTime]);
}

import {useCallback, useEffect, useRef} from 'react';

/** Runs the action once, when no call came for a while. A run still waiting ends with its owner. */
export function useDebounced(action: () => void, quietTime: number) {
  const latestAction = useRef(action);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    latestAction.current = action;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  return useCallback(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latestAction.current(), quietTime);
  }, [quietTime]);
}

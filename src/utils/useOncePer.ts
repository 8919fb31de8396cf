import {useCallback, useLayoutEffect, useRef} from 'react';

/** Runs the action at once, and then not again for that long. */
export function useOncePer<Input extends unknown[]>(milliseconds: number, action: (...input: Input) => void) {
  const latestAction = useRef(action);
  const last = useRef(-Infinity);
  useLayoutEffect(() => {
    latestAction.current = action;
  });

  return useCallback(
    (...input: Input) => {
      const now = performance.now();
      if (now - last.current < milliseconds) return;
      last.current = now;
      latestAction.current(...input);
    },
    [milliseconds],
  );
}

import {useCallback, useEffect, useRef} from 'react';

/**
 * Returns a debounced version of `action`. Repeated calls delay it by `maxWait` at most. Both times are in
 * milliseconds. Unmounting cancels a pending call.
 */
export function useDebouncedCallback(action: () => void, debounceTime: number, maxWait = 6 * debounceTime) {
  const latestAction = useRef(action);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const firstCallTime = useRef<number>(undefined);
  useEffect(() => {
    latestAction.current = action;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  return useCallback(() => {
    firstCallTime.current ??= performance.now();
    const remainingWait = firstCallTime.current + maxWait - performance.now();
    clearTimeout(timer.current);
    timer.current = setTimeout(
      () => {
        firstCallTime.current = undefined;
        latestAction.current();
      },
      Math.max(0, Math.min(debounceTime, remainingWait)),
    );
  }, [debounceTime, maxWait]);
}

import {useRef} from 'react';

/** Returns a function that runs an action, unless it already ran one within the last `interval` milliseconds. */
export function useThrottledPress(interval = 500) {
  const lastPressTime = useRef(-Infinity);
  return (action: () => void) => {
    const now = performance.now();
    if (now - lastPressTime.current < interval) return;
    lastPressTime.current = now;
    action();
  };
}

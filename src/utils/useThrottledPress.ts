import {useRef} from 'react';

/** Presses that follow within this time, in milliseconds, belong to the one before. */
export function useThrottledPress(pressLength = 500) {
  const lastPress = useRef(-Infinity);
  return (action: () => void) => {
    const now = performance.now();
    if (now - lastPress.current < pressLength) return;
    lastPress.current = now;
    action();
  };
}

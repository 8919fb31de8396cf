import {useRef} from 'react';

/** Presses that follow within this time belong to the one before. */
export function useFirstPress(pressLength: number) {
  const lastPress = useRef(-Infinity);
  return (action: () => void) => {
    const now = Date.now();
    if (now - lastPress.current < pressLength) return;
    lastPress.current = now;
    action();
  };
}

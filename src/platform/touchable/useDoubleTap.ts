import {useRef} from 'react';
import type {GestureResponderEvent} from 'react-native';

import {doubleTapTime} from './useIsMoving';

/** From press to press: a press counts when its finger leaves, which it may take a moment for. */
const pressPause = doubleTapTime + 100;

/**
 * For presses that take back what the last one did, as on a pick: both halves of a double tap are meant as one. What
 * counts is when the finger was there, since a busy phone hands on the second half late.
 */
export function useDoubleTap() {
  const last = useRef({target: '', time: -Infinity});

  /** Whether it is the second press of a double tap on the same target. */
  return (target: string, event?: GestureResponderEvent) => {
    // Browsers say it in another place, screen readers not at all.
    const time = event?.nativeEvent?.timestamp ?? event?.timeStamp ?? performance.now();
    const {target: lastTarget, time: lastTime} = last.current;
    if (target === lastTarget && Math.abs(time - lastTime) < pressPause) return true;
    last.current = {target, time};
    return false;
  };
}

import {useRef} from 'react';
import type {GestureResponderEvent} from 'react-native';

import {getScreenPosition} from '../touchable/doubleTaps';
import {addListener} from './events';

/** The player's fingers, as far as the system tells of them: Android's lists keep to themselves how long they are dragged. */
export const touchState = {
  isTouching: false,
  lastTouchStart: -Infinity,
  lastTouchEnd: -Infinity,
  /** Where one has left the screen last. */
  lastTouch: {x: 0, y: 0, time: -Infinity},
};

function noteRelease(left = 0) {
  touchState.isTouching = left > 0;
  touchState.lastTouchEnd = performance.now();
}

/** For the view that holds everything. */
export const touchHandlers = {
  onTouchStart() {
    touchState.isTouching = true;
    touchState.lastTouchStart = performance.now();
  },
  onTouchEnd({nativeEvent: {changedTouches, touches}}: GestureResponderEvent) {
    const {x = 0, y = 0} = getScreenPosition(changedTouches[0]);
    touchState.lastTouch = {x, y, time: performance.now()};
    noteRelease(touches.length);
  },
  onTouchCancel: ({nativeEvent}: GestureResponderEvent) => noteRelease(nativeEvent.touches.length),
};

/** A busy phone needs at most so long to draw what a touch has led to, in milliseconds. */
const DRAWING = 3000;

/**
 * A busy phone hands on touches late, to what was touched: the second half of a double tap would open the same page once
 * more. For the view around a screen or popup, which then keeps them to itself.
 */
export function useStaleTouchGuard(isInFront: () => boolean) {
  const lastTouch = useRef(-Infinity);
  return {
    onStartShouldSetResponderCapture() {
      const now = performance.now();
      if (!isInFront()) return now - lastTouch.current < DRAWING;
      lastTouch.current = now;
      return false;
    },
  };
}

// Nobody is told when a finger leaves a screen that has gone beneath it.
addListener('componentDidAppear', ({kind}) => {
  if (kind === 'screen' && touchState.isTouching) noteRelease();
});

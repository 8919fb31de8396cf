import {useRef} from 'react';
import type {GestureResponderEvent} from 'react-native';

import {getScreenPosition} from '../touchable/doubleTaps';
import {addListener} from './events';

/** Times are from `performance.now()`. On Android, `isTouching` becomes false when the player starts to drag a list. */
export const touchState = {
  isTouching: false,
  lastTouchStart: -Infinity,
  lastTouchEnd: -Infinity,
  /** Position and time of the last finger that left the screen. */
  lastTouch: {x: 0, y: 0, time: -Infinity},
};

function recordTouchEnd(remainingTouches = 0) {
  touchState.isTouching = remainingTouches > 0;
  touchState.lastTouchEnd = performance.now();
}

/** Props for the view that contains the whole app. */
export const touchHandlers = {
  onTouchStart() {
    touchState.isTouching = true;
    touchState.lastTouchStart = performance.now();
  },
  onTouchEnd({nativeEvent: {changedTouches, touches}}: GestureResponderEvent) {
    const {x = 0, y = 0} = getScreenPosition(changedTouches[0]);
    touchState.lastTouch = {x, y, time: performance.now()};
    recordTouchEnd(touches.length);
  },
  onTouchCancel: ({nativeEvent}: GestureResponderEvent) => recordTouchEnd(nativeEvent.touches.length),
};

/** In milliseconds. Slow devices may need this long to render the screen that a tap opens. */
const MAX_RENDER_TIME = 3000;

/**
 * Returns props for the view around a screen or overlay. They block touches that arrive after something else has opened
 * in front of it. Slow devices deliver the second half of a double tap that late, and it would open the same screen
 * again.
 */
export function useStaleTouchGuard(isInFront: () => boolean) {
  const lastTouchInFront = useRef(-Infinity);
  return {
    onStartShouldSetResponderCapture() {
      const now = performance.now();
      if (!isInFront()) return now - lastTouchInFront.current < MAX_RENDER_TIME;
      lastTouchInFront.current = now;
      return false;
    },
  };
}

// A touch on a screen that closes has no end event.
addListener('componentDidAppear', ({kind}) => {
  if (kind === 'screen' && touchState.isTouching) recordTouchEnd();
});

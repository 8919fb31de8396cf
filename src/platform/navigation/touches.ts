import {useRef} from 'react';
import type {GestureResponderEvent} from 'react-native';

import {getScreenPosition} from '../touchable/doubleTaps';
import {addListener} from './events';

/**
 * Touches anywhere in the app. Times are from `performance.now()`. On Android, `isTouching` is false while the player
 * scrolls a list.
 */
export const touchState = {
  isTouching: false,
  lastTouchStart: -Infinity,
  lastTouchEnd: -Infinity,
  /** Where and when a finger last left the screen. */
  lastTouch: {x: 0, y: 0, time: -Infinity},
};

function recordTouchEnd(remainingTouches = 0) {
  touchState.isTouching = remainingTouches > 0;
  touchState.lastTouchEnd = performance.now();
}

/** Props for the app's root view. */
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

/** Time in milliseconds. Slow devices may need this long to render the screen that a tap opens. */
const MAX_RENDER_TIME = 3000;

/**
 * Returns props that block late taps on a screen or overlay. On slow devices, the second tap of a double tap can arrive
 * after the first one has opened another screen, and would open that screen again.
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

// `onTouchEnd` isn't called if the touched screen closes. In that case, end the touch when the next screen appears.
addListener('componentDidAppear', ({kind}) => {
  if (kind === 'screen' && touchState.isTouching) recordTouchEnd();
});

import type {GestureResponderEvent} from 'react-native';

import {doubleTapTime} from './useIsMoving';

/** From press to press: one counts when its finger leaves, for which it takes a moment. */
const pressPause = doubleTapTime + 100;
/** In points; what needs a finger of its own lies further away. */
const nearby = 36;

let lastPress = {control: {}, x: NaN, y: NaN, time: -Infinity};

/**
 * Whether a press falls on the control that has just been pressed, or on what has come to lie in its place. What counts
 * is when the fingers were there, since a busy phone hands on the second half late. To be asked of every press, once.
 */
export function isSecondHalf(control: object, event?: GestureResponderEvent) {
  // Screen readers and keyboards press without a place.
  const {pageX: x = NaN, pageY: y = NaN, timestamp} = event?.nativeEvent ?? {};
  const time = timestamp ?? event?.timeStamp ?? performance.now();
  const isThere = control === lastPress.control || Math.hypot(x - lastPress.x, y - lastPress.y) < nearby;
  // Presses without a place go by another clock than fingers do.
  if (isThere && Math.abs(time - lastPress.time) < pressPause) return true;
  lastPress = {control, x, y, time};
  return false;
}

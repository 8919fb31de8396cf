import {Platform, type GestureResponderEvent} from 'react-native';

import {doubleTapTime, slowDoubleTapTime} from './useHasJustChanged';

/** From press to press: one counts when its finger leaves, for which it takes a moment. */
const pressPause = doubleTapTime + 100;
/** In points; what needs a finger of its own lies further away. */
const nearby = 36;

type Touch = {pageX?: number; pageY?: number; screenX?: number; screenY?: number};

/** Where on the screen a finger is. On iPhones its page is the sheet that it touches, which begins further down. */
export function getScreenPosition({pageX, pageY, screenX = pageX, screenY = pageY}: Touch = {}) {
  return Platform.OS === 'ios' ? {x: screenX, y: screenY} : {x: pageX, y: pageY};
}

let lastPress = {control: {}, x: NaN, y: NaN, time: -Infinity, heardAt: -Infinity};
let lastMove = -Infinity;

/** For what may bring something else to where a finger has pressed, be it long afterwards. */
export const recordLayoutChange = () => void (lastMove = performance.now());

/**
 * Whether a press falls on the control that has just been pressed, or on what has come to lie in its place. What counts
 * is when the fingers were there, since a busy phone hands on the second half late. To be asked of every press, once.
 */
export function detectDoubleTap(control: object, event?: GestureResponderEvent) {
  // Screen readers and keyboards press without a place.
  const {x = NaN, y = NaN} = getScreenPosition(event?.nativeEvent);
  const time = event?.nativeEvent?.timestamp ?? event?.timeStamp ?? performance.now();
  const isSame = control === lastPress.control;
  const isNearby = Math.hypot(x - lastPress.x, y - lastPress.y) < nearby;
  // Presses without a place go by another clock than fingers do.
  if ((isSame || isNearby) && Math.abs(time - lastPress.time) < pressPause) return true;
  // However late a finger comes back, it must have had time to see what lies there now.
  const touchedAt = lastPress.heardAt + time - lastPress.time;
  if (!isSame && isNearby && touchedAt - lastMove < slowDoubleTapTime) return true;
  lastPress = {control, x, y, time, heardAt: performance.now()};
  return false;
}

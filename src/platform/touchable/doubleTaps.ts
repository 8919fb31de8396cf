import {Platform, type GestureResponderEvent} from 'react-native';

import {doubleTapTime, slowDoubleTapTime} from './useHasJustChanged';

/**
 * Maximum time between the two presses of a double tap, in milliseconds. Presses are reported when the touch ends, so a
 * long second touch can add up to 100 ms.
 */
const maxPressInterval = doubleTapTime + 100;
/** Maximum distance between the presses of a double tap, in points. */
const maxDistance = 36;

type Touch = {pageX?: number; pageY?: number; screenX?: number; screenY?: number};

/** On iOS, `pageX` and `pageY` are relative to the touched modal, not to the screen. */
export function getScreenPosition({pageX, pageY, screenX = pageX, screenY = pageY}: Touch = {}) {
  return Platform.OS === 'ios' ? {x: screenX, y: screenY} : {x: pageX, y: pageY};
}

/** `time` is when the touch ended. `handledAt` is when we received the press, which busy phones deliver late. */
let lastPress = {control: {}, x: NaN, y: NaN, time: -Infinity, handledAt: -Infinity};
let lastLayoutChange = -Infinity;

/** Call this after a layout change that may have moved another control under the player's finger. */
export const recordLayoutChange = () => void (lastLayoutChange = performance.now());

/**
 * Returns true if the player probably didn't mean to press this control:
 *
 * - The press is the second half of a double tap on the same control or in the same position.
 * - The layout has just moved this control to the position of the last press.
 *
 * Compares touch times, because a busy phone delivers presses late. Call this only once per press, because it also
 * records the press.
 */
export function detectDoubleTap(control: object, event?: GestureResponderEvent) {
  // Presses from screen readers and keyboards have no position.
  const {x = NaN, y = NaN} = getScreenPosition(event?.nativeEvent);
  const time = event?.nativeEvent?.timestamp ?? event?.timeStamp ?? performance.now();
  const isSameControl = control === lastPress.control;
  const isNearby = Math.hypot(x - lastPress.x, y - lastPress.y) < maxDistance;

  // Presses from screen readers and keyboards use a different clock, so the difference can be negative.
  const interval = Math.abs(time - lastPress.time);
  if ((isSameControl || isNearby) && interval < maxPressInterval) return true;

  // Convert `time` to the clock of `performance.now()`, which `lastLayoutChange` uses.
  const touchedAt = lastPress.handledAt + time - lastPress.time;
  const hasLayoutJustChanged = touchedAt - lastLayoutChange < slowDoubleTapTime;
  if (!isSameControl && isNearby && hasLayoutJustChanged) return true;

  lastPress = {control, x, y, time, handledAt: performance.now()};
  return false;
}

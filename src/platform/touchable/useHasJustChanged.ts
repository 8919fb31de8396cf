import {useEffect, useState} from 'react';

/** How long the second half of a double tap may take, in milliseconds. */
export const doubleTapTime = 300;
/** For presses that can't be taken back: some people's fingers are slow. */
export const slowDoubleTapTime = 750;

/**
 * Holds for a moment after `layout` has changed: something else has come to where a finger has just pressed, and its
 * second tap isn't meant for that.
 */
export function useHasJustChanged(layout: number | string, time = doubleTapTime) {
  const [last, setLast] = useState({layout, isMoving: false});
  // Also when it changes back to what it has just been.
  if (last.layout !== layout) setLast({layout, isMoving: true});
  useEffect(() => {
    if (!last.isMoving) return undefined;
    const timer = setTimeout(() => setLast({...last, isMoving: false}), time);
    return () => clearTimeout(timer);
  }, [last, time]);
  return last.isMoving;
}

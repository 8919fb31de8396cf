import {useEffect, useState} from 'react';

/** Maximum time between the taps of a double tap, in milliseconds. */
export const doubleTapTime = 300;
/** Time in milliseconds. For presses that can't be undone, because some players double-tap slowly. */
export const slowDoubleTapTime = 750;

/**
 * Returns true for `time` milliseconds after `layout` has changed. Ignore taps during this time, because the second tap
 * of a double tap could hit a control that has just moved under the finger.
 */
export function useHasJustChanged(layout: number | string, time = doubleTapTime) {
  const [state, setState] = useState({layout, hasJustChanged: false});
  // The new state object restarts the timer.
  if (state.layout !== layout) setState({layout, hasJustChanged: true});
  useEffect(() => {
    if (!state.hasJustChanged) return undefined;
    const timer = setTimeout(() => setState({...state, hasJustChanged: false}), time);
    return () => clearTimeout(timer);
  }, [state, time]);
  return state.hasJustChanged;
}

import {useEffect, useState} from 'react';

/** In milliseconds. The maximum time between the taps of a double tap. */
export const doubleTapTime = 300;
/** In milliseconds. Replaces `doubleTapTime` for presses that players can't undo, because some players tap slowly. */
export const slowDoubleTapTime = 750;

/**
 * Returns true for `time` milliseconds after `layout` has changed. Callers should ignore taps during this time, because
 * the second tap of a double tap could hit a control that has just moved under the finger.
 */
export function useHasJustChanged(layout: number | string, time = doubleTapTime) {
  const [state, setState] = useState({layout, hasJustChanged: false});
  // Each change creates a new state, which restarts the timer.
  if (state.layout !== layout) setState({layout, hasJustChanged: true});
  useEffect(() => {
    if (!state.hasJustChanged) return undefined;
    const timer = setTimeout(() => setState({...state, hasJustChanged: false}), time);
    return () => clearTimeout(timer);
  }, [state, time]);
  return state.hasJustChanged;
}

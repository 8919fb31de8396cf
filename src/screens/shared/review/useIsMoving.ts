import {useEffect, useState} from 'react';

/** How long the second half of a double tap may take, in milliseconds. */
const TAP = 300;

/**
 * Holds for a moment after `layout` has changed: rows have moved to where a finger has just pressed something else, and
 * its second tap isn't meant for them.
 */
export function useIsMoving(layout: number | string) {
  const [lastLayout, setLastLayout] = useState(layout);
  useEffect(() => {
    const timer = setTimeout(() => setLastLayout(layout), TAP);
    return () => clearTimeout(timer);
  }, [layout]);
  return lastLayout !== layout;
}

import {useEffect, useState} from 'react';

/** How long the second half of a double tap may take, in milliseconds. */
const TAP = 300;

/** Holds while rows move to where a finger has just taken one away: its second tap isn't meant for them. */
export function useIsMoving(rows: number) {
  const [lastRows, setLastRows] = useState(rows);
  useEffect(() => {
    const timer = setTimeout(() => setLastRows(rows), TAP);
    return () => clearTimeout(timer);
  }, [rows]);
  return lastRows !== rows;
}

import {useEffect, useState} from 'react';

/**
 * Whether what comes up may be pressed. Sooner it takes no taps: the second half of a double tap was meant for what
 * stood there before. Timed by itself, since who wants less motion sees it in place at once.
 */
export function useHasRisen(isUp: boolean, duration: number) {
  const [hasRisen, setHasRisen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasRisen(isUp), isUp ? duration : 0);
    return () => clearTimeout(timer);
  }, [isUp, duration]);
  return isUp && hasRisen;
}

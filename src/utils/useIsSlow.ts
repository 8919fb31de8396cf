import {useEffect, useState} from 'react';

/** In milliseconds. After this time, screens offer an alternative to waiting. */
const defaultThreshold = 6000;

/** Returns whether `isWaiting` has been true for at least `threshold` milliseconds. */
export function useIsSlow(isWaiting: boolean, threshold = defaultThreshold) {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setIsSlow(true), threshold);
    return () => {
      clearTimeout(timer);
      setIsSlow(false);
    };
  }, [isWaiting, threshold]);
  return isSlow;
}

import {useEffect, useState} from 'react';

/**
 * Whether what comes up may be pressed. Sooner it takes no taps: the second half of a double tap was meant for what
 * stood there before. Timed by itself, since who wants less motion sees it in place at once.
 */
export function useGhostTapGuard(isUp: boolean, duration: number) {
  const [hasRisen, setHasRisen] = useState(false);
  const [earlyTaps, setEarlyTaps] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => setHasRisen(isUp), isUp ? duration : 0);
    return () => clearTimeout(timer);
  }, [isUp, duration, earlyTaps]);
  // However long somebody taps on, by then they have seen what they tap.
  useEffect(() => {
    if (!isUp) return undefined;
    const timer = setTimeout(() => setHasRisen(true), 2 * duration);
    return () => clearTimeout(timer);
  }, [isUp, duration]);

  const acceptsTaps = isUp && hasRisen;
  return {
    /** What is no popup shows it: a control that looks ready and does nothing is pressed again and again. */
    acceptsTaps,
    /** For the view that takes the taps. Who taps on and on still means what stood there before, for a while. */
    touchProps: {
      pointerEvents: acceptsTaps ? 'auto' : 'box-only',
      onStartShouldSetResponderCapture: () => {
        if (!acceptsTaps) setEarlyTaps(count => count + 1);
        return false;
      },
    },
  } as const;
}

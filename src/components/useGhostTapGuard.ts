import {useEffect, useState} from 'react';

/**
 * Ignores taps on controls that have just appeared, because the second half of a double tap was meant for the previous
 * content. `duration` is in milliseconds. Uses a timer instead of the end of the animation, because animations end
 * immediately with reduced motion.
 */
export function useGhostTapGuard(isShown: boolean, duration: number) {
  const [isTimeOver, setIsTimeOver] = useState(false);
  const [ignoredTaps, setIgnoredTaps] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => setIsTimeOver(isShown), isShown ? duration : 0);
    return () => clearTimeout(timer);
  }, [isShown, duration, ignoredTaps]);
  // Each ignored tap restarts the timer above. This one limits the total time.
  useEffect(() => {
    if (!isShown) return undefined;
    const timer = setTimeout(() => setIsTimeOver(true), 2 * duration);
    return () => clearTimeout(timer);
  }, [isShown, duration]);

  const acceptsTaps = isShown && isTimeOver;
  return {
    /**
     * Outside of popups, show controls as disabled while this is false. Players repeatedly press controls that look
     * enabled but do nothing.
     */
    acceptsTaps,
    /** Props for the view around the controls. */
    touchProps: {
      pointerEvents: acceptsTaps ? 'auto' : 'box-only',
      onStartShouldSetResponderCapture: () => {
        if (!acceptsTaps) setIgnoredTaps(count => count + 1);
        return false;
      },
    },
  } as const;
}

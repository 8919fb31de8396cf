import {useEffect, useState} from 'react';

/**
 * Prevents double taps on the previous content from hitting new controls. Ignores taps for `duration` milliseconds
 * after the controls appear.
 */
export function useGhostTapGuard(isShown: boolean, duration: number) {
  const [isTimeOver, setIsTimeOver] = useState(false);
  const [ignoredTaps, setIgnoredTaps] = useState(0);
  // Use a timer instead of the animation's callback, because animations end immediately with reduced motion.
  useEffect(() => {
    const timer = setTimeout(() => setIsTimeOver(isShown), isShown ? duration : 0);
    return () => clearTimeout(timer);
  }, [isShown, duration, ignoredTaps]);
  // Limit the total delay, because each ignored tap restarts the timer above.
  useEffect(() => {
    if (!isShown) return undefined;
    const timer = setTimeout(() => setIsTimeOver(true), 2 * duration);
    return () => clearTimeout(timer);
  }, [isShown, duration]);

  const acceptsTaps = isShown && isTimeOver;
  return {
    /**
     * Show the controls as disabled while this is false. Otherwise, players keep tapping, and each tap extends the
     * delay.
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

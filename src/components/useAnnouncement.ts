import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** In milliseconds. Nobody wants to hear of every digit that is typed. */
const REST = 500;

/**
 * Reads out what has just appeared, and what it changes to as soon as that stands still; an empty text is nothing to say.
 * In a browser the role of what appeared does that.
 */
export function useAnnouncement(text: string) {
  const hasAppeared = useRef(false);
  useEffect(() => {
    const timer = setTimeout(
      () => text && AccessibilityInfo.announceForAccessibility(text),
      hasAppeared.current ? REST : 0,
    );
    hasAppeared.current = true;
    return () => clearTimeout(timer);
  }, [text]);
}

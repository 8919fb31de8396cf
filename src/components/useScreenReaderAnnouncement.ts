import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** In milliseconds. Nobody wants to hear of every digit that is typed. */
const REST = 500;

/**
 * Reads out what has just appeared, and what it changes to as soon as that stands still; an empty text is nothing to say.
 * It waits until an earlier one has been read. With a high priority, iPhones don't break off for what comes later, such as
 * the page that a closing one leaves behind.
 */
export function useScreenReaderAnnouncement(text: string, priority?: 'high') {
  const hasAppeared = useRef(false);
  useEffect(() => {
    const announce = () => {
      if (!text) return;
      // In a browser, which has no such function, the role of what appeared does that.
      AccessibilityInfo.announceForAccessibilityWithOptions?.(text, {queue: true, priority});
    };
    const timer = setTimeout(announce, hasAppeared.current ? REST : 0);
    hasAppeared.current = true;
    return () => clearTimeout(timer);
  }, [text, priority]);
}

import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** In milliseconds. Prevents an announcement for each digit that the player types. */
const DEBOUNCE_TIME = 500;

/**
 * Announces `text` to screen readers on mount, and again when it has changed and then stayed the same for a moment.
 * Waits for the end of earlier announcements. With the priority 'high', iOS doesn't interrupt the text for later
 * announcements, such as the screen that appears when another one closes.
 */
export function useScreenReaderAnnouncement(text: string, priority?: 'high') {
  const isUpdate = useRef(false);
  useEffect(() => {
    const announce = () => {
      if (!text) return;
      // Browsers don't have this function. They announce new elements by their `role`.
      AccessibilityInfo.announceForAccessibilityWithOptions?.(text, {queue: true, priority});
    };
    const timer = setTimeout(announce, isUpdate.current ? DEBOUNCE_TIME : 0);
    isUpdate.current = true;
    return () => clearTimeout(timer);
  }, [text, priority]);
}

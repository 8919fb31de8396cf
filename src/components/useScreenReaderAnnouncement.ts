import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** In milliseconds. Prevents an announcement for each digit that the player types. */
const DEBOUNCE_TIME = 500;

/**
 * Announces `text` to screen readers on mount and after each change. With the priority 'high', later announcements
 * don't interrupt this one on iOS.
 */
export function useScreenReaderAnnouncement(text: string, priority?: 'high') {
  const isUpdate = useRef(false);
  useEffect(() => {
    const announce = () => {
      if (!text) return;
      // Browsers don't have this function, but announce new elements by their `role`.
      AccessibilityInfo.announceForAccessibilityWithOptions?.(text, {queue: true, priority});
    };
    const timer = setTimeout(announce, isUpdate.current ? DEBOUNCE_TIME : 0);
    isUpdate.current = true;
    return () => clearTimeout(timer);
  }, [text, priority]);
}

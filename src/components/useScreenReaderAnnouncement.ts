import {useEffect, useRef} from 'react';
import {AccessibilityInfo} from 'react-native';

/** Time in milliseconds. Prevents an announcement for each digit that the player types. */
const DEBOUNCE_TIME = 500;

/**
 * Announces `text` to screen readers on mount and after each change. On iOS, later announcements don't interrupt
 * high-priority ones.
 */
export function useScreenReaderAnnouncement(text: string, priority?: 'high') {
  const isUpdate = useRef(false);
  useEffect(() => {
    const announce = () => {
      if (!text) return;
      // Not available in browsers, which announce new elements based on their `role`.
      AccessibilityInfo.announceForAccessibilityWithOptions?.(text, {queue: true, priority});
    };
    const timer = setTimeout(announce, isUpdate.current ? DEBOUNCE_TIME : 0);
    isUpdate.current = true;
    return () => clearTimeout(timer);
  }, [text, priority]);
}

import {useEffect, useState} from 'react';

import {keyboard} from '@/platform/keyboard';

/** Time in milliseconds. Moving focus between fields can briefly close and reopen the keyboard. */
const debounceTime = 100;

/**
 * Returns the height of the on-screen keyboard, or 0 while it's closed. When the keyboard opens, the height changes
 * immediately. Later changes are debounced.
 */
export function useKeyboardHeight() {
  const [height, setHeight] = useState(0);

  useEffect(() => {
    let currentHeight = 0;
    let debounceTimer: ReturnType<typeof setTimeout> | undefined;

    const applyHeight = (newHeight: number) => {
      currentHeight = newHeight;
      setHeight(newHeight);
    };
    const handleChange = (newHeight: number) => {
      const isOpen = currentHeight > 0;
      const isDebouncing = debounceTimer !== undefined;
      if (!isOpen && !isDebouncing && newHeight > 0) {
        applyHeight(newHeight);
        return;
      }
      clearTimeout(debounceTimer);
      debounceTimer = setTimeout(() => {
        debounceTimer = undefined;
        if (isOpen) applyHeight(newHeight);
      }, debounceTime);
    };

    const unsubscribers = [
      // Also fires when the height of an open keyboard changes, for example between text and number fields on iOS.
      keyboard.onShow(({endCoordinates}) => handleChange(endCoordinates?.height ?? 0)),
      keyboard.onHide(() => handleChange(0)),
    ];
    return () => {
      unsubscribers.forEach(unsubscribe => unsubscribe());
      clearTimeout(debounceTimer);
    };
  }, []);

  return height;
}

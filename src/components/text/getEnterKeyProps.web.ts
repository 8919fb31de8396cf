/*
 * Makes text focusable in browsers and calls `onPress` on Enter.
 */
import type {KeyboardEvent} from 'react';

export const getEnterKeyProps = (onPress: () => void): object => ({
  tabIndex: 0,
  onKeyDown: ({key}: KeyboardEvent) => {
    if (key === 'Enter') onPress();
  },
});

import {useRef, type RefObject} from 'react';
import type {TextInput} from 'react-native';

import {setInputSelection} from './caret';

/** Duration in milliseconds. A tap that focuses the field can still move the caret for this long. */
const TAP_DURATION = 300;

/** Selects all text on focus. Replaces `selectTextOnFocus`, which browsers apply late and iOS ignores after a tap. */
export function useSelectAllOnFocus(field: RefObject<TextInput | null>, text: string) {
  const focusedAt = useRef(-Infinity);
  const isJustFocused = () => performance.now() - focusedAt.current < TAP_DURATION;
  const selectAll = () => {
    if (field.current && isJustFocused()) setInputSelection(field.current, 0, text.length);
  };

  return {
    handleFocus: () => {
      focusedAt.current = performance.now();
      selectAll();
      // Browsers move the caret after the focus event, so select the text again.
      setTimeout(selectAll);
    },
    isJustFocused,
    selectAll,
    /** Call this when the player types so that the next key doesn't replace the text. */
    stopSelecting: () => {
      focusedAt.current = -Infinity;
    },
  };
}

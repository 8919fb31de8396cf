import {useRef, type RefObject} from 'react';
import type {TextInput, TextInputSelectionChangeEvent} from 'react-native';

import {setInputSelection} from './caret';

/** Duration in milliseconds. A tap that focuses the field can still move the caret for this long. */
const TAP_DURATION = 300;

/**
 * Selects the whole amount on focus. Replaces `selectTextOnFocus`, which browsers apply late and iOS ignores after a
 * tap. After that, keeps the caret at the end of formatted amounts, such as "$ 1,234".
 */
export function useAmountSelection(
  field: RefObject<TextInput | null>,
  {text, isFormatted}: {text: string; isFormatted: boolean},
) {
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
    /** Call this when the player types so that the next key doesn't replace the text. */
    stopSelecting: () => {
      focusedAt.current = -Infinity;
    },
    handleSelectionChange: ({nativeEvent: {selection}}: TextInputSelectionChangeEvent) => {
      const isTextSelected = selection.start !== selection.end;
      if (isTextSelected) return;
      if (isJustFocused()) return selectAll();
      const isCaretAtEnd = selection.end >= text.length;
      if (isFormatted && !isCaretAtEnd) setInputSelection(field.current!, text.length);
    },
  };
}

import {useCallback, useEffect, useRef} from 'react';
import {Platform, TextInput, type ScrollView, type View} from 'react-native';

import {keyboard} from '@/platform/keyboard';
import {scaledWidth} from '@/theme';

/** Space below the field for its error message. Scales with the window. */
const MARGIN = 36;

/**
 * Scrolls the focused field into view when the keyboard opens. Browsers do this automatically. Android does too, but
 * leaves no space for the error message below the field.
 */
export function useScrollToFocusedField() {
  const scrollViewRef = useRef<ScrollView>(null);
  const contentRef = useRef<View>(null!);

  const scrollToFocusedField = useCallback(() => {
    if (Platform.OS === 'web') return;
    const field = TextInput.State.currentlyFocusedInput();
    if (!field) return;
    scrollViewRef.current?.getNativeScrollRef()?.measureInWindow((_x, viewTop, _width, viewHeight) =>
      field.measureInWindow((_fieldX, fieldTop, _fieldWidth, fieldHeight) => {
        const requiredHeight = fieldHeight + scaledWidth(MARGIN);
        const isInView = fieldTop + requiredHeight <= viewTop + viewHeight;
        if (isInView || !contentRef.current) return;
        const scrollToField = (_offsetX: number, offsetY: number) =>
          scrollViewRef.current?.scrollTo({y: offsetY + requiredHeight - viewHeight, animated: false});
        const ignoreFieldOutsideContent = () => {};
        field.measureLayout(contentRef.current, scrollToField, ignoreFieldOutsideContent);
      }),
    );
  }, []);

  useEffect(() => keyboard.onShow(scrollToFocusedField), [scrollToFocusedField]);
  return {scrollViewRef, contentRef, scrollToFocusedField};
}

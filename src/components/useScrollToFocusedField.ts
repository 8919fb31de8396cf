import {useCallback, useEffect, useRef} from 'react';
import {Platform, TextInput, type ScrollView, type View} from 'react-native';

import {keyboard} from '@/platform/keyboard';
import {scaledWidth} from '@/theme';

/** In points of the design, for what a form says of the field: it stands below. */
const MARGIN = 36;

/**
 * Scrolls to the field that has the focus when the keyboard has made its page lower, or when the focus goes on to a
 * field that lies beneath the page's end. Android does so by itself, but only just to the field. Browsers need no help.
 */
export function useScrollToFocusedField() {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null!);

  const scrollToFocusedField = useCallback(() => {
    const field = Platform.OS !== 'web' && TextInput.State.currentlyFocusedInput();
    if (!field) return;
    scroller.current?.getNativeScrollRef()?.measureInWindow((_, top, __, height) =>
      field.measureInWindow((_, fieldTop, __, fieldHeight) => {
        const end = fieldHeight + scaledWidth(MARGIN);
        if (fieldTop + end <= top + height || !content.current) return;
        // Fields of other pages have no place in this one.
        field.measureLayout(
          content.current,
          (_, y) => scroller.current?.scrollTo({y: y + end - height, animated: false}),
          () => {},
        );
      }),
    );
  }, []);

  useEffect(() => keyboard.onShow(scrollToFocusedField), [scrollToFocusedField]);
  return {scroller, content, scrollToFocusedField};
}

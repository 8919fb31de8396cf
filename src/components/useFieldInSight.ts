import {useCallback, useEffect, useRef} from 'react';
import {TextInput, type ScrollView, type View} from 'react-native';

import {keyboard} from '@/platform/keyboard';
import {scaledWidth} from '@/theme';
import {isIOS} from '@/utils/platform';

const MARGIN = 16;

/**
 * Scrolls to the field that has the focus when the keyboard has made its page lower, or when the focus goes on to a
 * field that lies beneath the page's end. Android does so by itself.
 */
export function useFieldInSight() {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null!);

  const followField = useCallback(() => {
    const field = isIOS() && TextInput.State.currentlyFocusedInput();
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

  useEffect(() => (isIOS() ? keyboard.onShow(followField) : undefined), [followField]);
  return {scroller, content, followField};
}

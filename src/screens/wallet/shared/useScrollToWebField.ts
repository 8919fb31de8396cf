import {useRef, type ComponentRef} from 'react';
import type {LayoutChangeEvent} from 'react-native';

import type {ScrollView} from '@/components';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {scaledWidth} from '@/theme';
import {runAfterPaint} from '@/utils';

/** Leaves room for the field's label and the previous field. Scales with the screen width. */
const SPACE_ABOVE_FIELD = 100;

/**
 * Keeps the focused field of a web page above the keyboard. iOS and Android only do this for native text fields. The
 * page must be inside a scroll view and must not scroll itself.
 */
export function useScrollToWebField() {
  const scrollViewRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const keyboardHeight = useKeyboardHeight();
  const layoutRef = useRef({scrollViewHeight: 0, pageTop: 0, pageHeight: 0, fieldTop: 0});

  const scrollToField = ({animated}: {animated: boolean}) => {
    const {pageTop, fieldTop} = layoutRef.current;
    if (!keyboardHeight || !fieldTop) return;
    // On Android, the scroll view can't scroll to its new end until the next paint.
    runAfterPaint(() =>
      scrollViewRef.current?.scrollTo({
        y: pageTop + fieldTop - scaledWidth(SPACE_ABOVE_FIELD),
        animated,
      }),
    );
  };

  return {
    scrollViewRef,
    /** Add to the scroll view's content, so the last field can scroll above the keyboard. */
    keyboardPadding: {paddingBottom: keyboardHeight},
    /**
     * Pass as `onLayout` to the scroll view. Scrolls back to the focused field when the keyboard opens, because Android
     * may scroll it out of view.
     */
    handleScrollViewLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
      const hasShrunk = layout.height < layoutRef.current.scrollViewHeight;
      layoutRef.current.scrollViewHeight = layout.height;
      if (hasShrunk) scrollToField({animated: false});
    },
    /** Pass as `onLayout` to the web page's view. Its parent must start at the top of the scroll view's content. */
    handlePageLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
      const hasGrown = layout.height > layoutRef.current.pageHeight;
      layoutRef.current.pageTop = layout.y;
      layoutRef.current.pageHeight = layout.height;
      // The page may have been too short to scroll to the field before.
      if (hasGrown) scrollToField({animated: false});
    },
    /** Call when a field of the web page receives focus. `top` is its distance from the top of the page. */
    scrollToFocusedField(top: number) {
      layoutRef.current.fieldTop = top;
      scrollToField({animated: true});
    },
  };
}

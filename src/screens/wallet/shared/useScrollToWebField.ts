import {useRef, type ComponentRef} from 'react';
import type {LayoutChangeEvent} from 'react-native';

import type {ScrollView} from '@/components';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';
import {scaledWidth} from '@/theme';
import {runAfterPaint} from '@/utils';

/** In points of the design, what stays in sight above a field: its label, and the one before. */
const ROOM_ABOVE = 100;

/**
 * Scrolls to the field of a web page into which the player types, where the page itself doesn't scroll. Phones bring only
 * the client's own fields above the keyboard.
 */
export function useScrollToWebField() {
  const scrollViewRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const keyboardHeight = useKeyboardHeight();
  const last = useRef({height: 0, page: 0, pageHeight: 0, field: 0});

  /** Android tells of new sizes before it has them, and scrolls no further than the old ones allow. */
  const show = ({animated}: {animated: boolean}) => {
    const {page, field} = last.current;
    if (!keyboardHeight || !field) return;
    runAfterPaint(() =>
      scrollViewRef.current?.scrollTo({y: page + field - scaledWidth(ROOM_ABOVE), animated}),
    );
  };

  return {
    scrollViewRef,
    /** Below the scroller's content, so that its last field can go as far up as the others. */
    keyboardPadding: {paddingBottom: keyboardHeight},
    /** The scroller gets lower while the keyboard rises, and Android then scrolls to the page as a whole. */
    handleScrollViewLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
      const isLower = layout.height < last.current.height;
      last.current.height = layout.height;
      if (isLower) show({animated: false});
    },
    /** Tells where the page stands in the scroller's content. */
    handlePageLayout({nativeEvent: {layout}}: LayoutChangeEvent) {
      const hasGrown = layout.height > last.current.pageHeight;
      Object.assign(last.current, {page: layout.y, pageHeight: layout.height});
      // A field at its end was out of reach until now.
      if (hasGrown) show({animated: false});
    },
    /** Tells how far down in the page the field stands that has the focus. */
    scrollToFocusedField(top: number) {
      last.current.field = top;
      show({animated: true});
    },
  };
}

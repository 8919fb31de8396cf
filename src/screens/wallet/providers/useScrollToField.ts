import {useEffect, useRef, type ComponentRef} from 'react';

import type {ScrollView} from '@/components';
import {useKeyboardHeight} from '@/screens/shared/useKeyboardHeight';

/** Keeps a web page's focused field above the keyboard, which only the client's own fields do by themselves. */
export function useScrollToField() {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const keyboardHeight = useKeyboardHeight();
  const field = useRef(0);

  const scrollTo = (y: number) => scroller.current?.scrollTo({y: Math.max(0, y), animated: true});

  /** The place is the one to scroll to without a keyboard; at 0 the field is in sight. */
  const scrollToField = (y: number) => {
    if (!y) return;
    field.current = y;
    scrollTo(y + keyboardHeight);
  };

  const wasOpen = useRef(false);
  useEffect(() => {
    // The first field has the focus before its keyboard is there.
    if (keyboardHeight && field.current) scrollTo(field.current + keyboardHeight);
    if (!keyboardHeight && wasOpen.current) scrollTo(0);
    wasOpen.current = keyboardHeight > 0;
  }, [keyboardHeight]);

  return {scroller, scrollToField, keyboardHeight};
}

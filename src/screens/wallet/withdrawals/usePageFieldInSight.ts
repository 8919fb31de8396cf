import {useRef, type ComponentRef} from 'react';
import type {LayoutChangeEvent} from 'react-native';

import type {ScrollView} from '@/components';
import {scaledWidth} from '@/theme';
import {afterPaint} from '@/utils';

/** In points of the design, what stays in sight above a field: its label, and the one before. */
const ROOM_ABOVE = 100;

/**
 * Scrolls to the field of a web page into which the player types, where the page itself doesn't scroll. Phones bring only
 * the client's own fields above the keyboard.
 */
export function usePageFieldInSight() {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const places = useRef({page: 0, pageHeight: 0, field: 0});
  const height = useRef({full: 0, now: 0});

  /** Android tells of new sizes before it has them, and scrolls no further than the old ones allow. */
  const show = () =>
    afterPaint(() => {
      const {page, field} = places.current;
      scroller.current?.scrollTo({y: page + field - scaledWidth(ROOM_ABOVE), animated: false});
    });

  const showAboveKeyboard = () => {
    if (height.current.now < height.current.full) show();
  };

  return {
    scroller,
    /** How far down in the scroller's content the page begins. */
    notePage({nativeEvent: {layout}}: LayoutChangeEvent) {
      const hasGrown = layout.height > places.current.pageHeight;
      Object.assign(places.current, {page: layout.y, pageHeight: layout.height});
      // A field at its end was out of reach until now.
      if (hasGrown) showAboveKeyboard();
    },
    /** How far down in the page the field stands that has the focus. */
    followField(top: number) {
      places.current.field = top;
      showAboveKeyboard();
    },
    /** The scroller gets lower while the keyboard rises. */
    followKeyboard({nativeEvent: {layout}}: LayoutChangeEvent) {
      const {full, now} = height.current;
      height.current = {full: Math.max(full, layout.height), now: layout.height};
      if (layout.height < now) show();
    },
  };
}

import {useCallback, useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';

import {wp} from './scaling';

/**
 * Scrolls a row of things to choose from to the chosen one, if it begins beyond the screen. Once for each: afterwards
 * the player scrolls.
 */
export function useScrollToSelected() {
  const row = useRef<ScrollView>(null);
  const laidOut = useRef(new Set<number>());
  const onItemLayout = useCallback(
    (index: number, isChosen: boolean, {nativeEvent: {layout}}: LayoutChangeEvent) => {
      if (laidOut.current.has(index)) return;
      laidOut.current.add(index);
      if (isChosen && layout.x + layout.width > wp(100)) {
        row.current?.scrollTo({x: layout.x, animated: true});
      }
    },
    [],
  );
  return {row, onItemLayout};
}

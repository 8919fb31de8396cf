import {useCallback, useRef} from 'react';
import type {LayoutChangeEvent, ScrollView} from 'react-native';

import {wp} from './scaling';

/**
 * Scrolls a horizontal list to its selected item if the item extends beyond the right edge of the screen. Checks each
 * item only on its first layout so that the list doesn't move while the player is using it.
 */
export function useScrollToSelected() {
  const scrollView = useRef<ScrollView>(null);
  const checkedIndexes = useRef(new Set<number>());
  const onItemLayout = useCallback(
    (index: number, isSelected: boolean, {nativeEvent: {layout}}: LayoutChangeEvent) => {
      if (checkedIndexes.current.has(index)) return;
      checkedIndexes.current.add(index);

      const isBeyondEdge = layout.x + layout.width > wp(100);
      if (isSelected && isBeyondEdge) scrollView.current?.scrollTo({x: layout.x, animated: true});
    },
    [],
  );
  return {scrollView, onItemLayout};
}

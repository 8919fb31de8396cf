import type {FlashListRef} from '@shopify/flash-list';
import {useEffect, useInsertionEffect, useState, type RefObject} from 'react';

import {useVisibility, type VisibilityGroup} from '@/platform/visibility';
import {isAndroid, isIOS} from '@/utils/platform';
import {runAfterPaint} from '@/utils/timing';

/** In points. Exceeds the total height of the rows that can disappear at once. */
const TEMPORARY_PADDING = 100_000;

type Props<Row extends object> = {
  list: RefObject<FlashListRef<Row> | null>;
  rows: Row[];
  getId: (row: Row) => unknown;
  visibleRows: VisibilityGroup;
  topInset: number;
};

/**
 * Keeps the visible rows in place when other rows are added or removed. Returns the bottom padding that the list needs
 * for this.
 */
export function useMaintainScrollPosition<Row extends object>({
  list,
  rows,
  getId,
  visibleRows,
  topInset,
}: Props<Row>) {
  // At the top of the list, new rows should be visible, but FlashList would scroll down to keep the previous rows in
  // place. `prepareForLayoutAnimationRender` prevents this for one update. It must run before the layout effect of
  // FlashList.
  useInsertionEffect(() => {
    const {current} = list;
    if (!current) return;
    const headerEnd = current.getFirstItemOffset() - topInset;
    const isAtTop = current.getAbsoluteLastScrollOffset() <= headerEnd;
    if (isAtTop) current.prepareForLayoutAnimationRender();
  }, [list, rows, topInset]);

  // After rows above the visible ones are removed, FlashList scrolls up by their height. If the list is now too short,
  // iOS and Android also scroll up, and the screen would be empty. Temporary padding at the end keeps the list long
  // enough.
  const rowOrder = isIOS() ? rows.map(getId).join() : String(rows.length);
  const [paintedRowOrder, setPaintedRowOrder] = useState(rowOrder);
  useEffect(() => runAfterPaint(() => setPaintedRowOrder(rowOrder)), [rowOrder]);
  const isPaintPending = paintedRowOrder !== rowOrder;
  // If the first row is visible, no rows above it can be removed. iOS still needs the padding, because it also scrolls
  // when rows are added there.
  const canScrollTooFar = isIOS() || !visibleRows.isItemVisible(0);
  const needsPadding = isPaintPending && rows.length > 0 && canScrollTooFar;

  // If a hidden list gets shorter, Android keeps its scroll position, even beyond the new end. Scrolling to the same
  // position corrects this when the list becomes visible.
  const {isVisible, onChange} = useVisibility();
  useEffect(() => {
    if (!isAndroid() || isVisible()) return undefined;
    const unsubscribe = onChange(() => {
      if (!isVisible()) return;
      unsubscribe();
      const {current} = list;
      current?.getNativeScrollRef()?.scrollTo({y: current.getAbsoluteLastScrollOffset(), animated: false});
    });
    return unsubscribe;
  }, [list, rows, isVisible, onChange]);

  return needsPadding ? TEMPORARY_PADDING : 0;
}

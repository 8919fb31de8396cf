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
  // When rows are added at the top, FlashList scrolls down to keep the previous rows in place. At the top of the list,
  // this would hide the new rows, and also the search field in the header when the player clears it.
  // `prepareForLayoutAnimationRender` turns this off for one update. FlashList scrolls in a layout effect, so this
  // effect must run earlier.
  useInsertionEffect(() => {
    const {current} = list;
    if (!current) return;
    const headerEnd = current.getFirstItemOffset() - topInset;
    const isAtTop = current.getAbsoluteLastScrollOffset() <= headerEnd;
    if (isAtTop) current.prepareForLayoutAnimationRender();
  }, [list, rows, topInset]);

  // When rows above the visible ones are removed, iOS and Android first scroll up to the new end of the list. FlashList
  // then scrolls up by the height of the removed rows, which is too far and leaves an empty screen. Padding at the end
  // prevents the first step until the rows are painted. Removing the padding also makes iOS scroll back if it has
  // scrolled past the end.
  const rowOrder = isIOS() ? rows.map(getId).join() : String(rows.length);
  const [paintedRowOrder, setPaintedRowOrder] = useState(rowOrder);
  useEffect(() => runAfterPaint(() => setPaintedRowOrder(rowOrder)), [rowOrder]);
  const isPaintPending = paintedRowOrder !== rowOrder;
  // If the first row is visible, no rows above it can be removed. On iOS, rows that are added above it also scroll the
  // list.
  const canScrollTooFar = isIOS() || !visibleRows.isItemVisible(0);
  const needsPadding = isPaintPending && rows.length > 0 && canScrollTooFar;

  // If a hidden list gets shorter, Android doesn't scroll it to its new end, and the player returns to an empty screen.
  // Scrolling to the current offset when the list becomes visible corrects this.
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

import type {FlashListRef} from '@shopify/flash-list';
import {useEffect, useInsertionEffect, useState, type RefObject} from 'react';

import {useVisibility, type VisibilityGroup} from '@/platform/visibility';
import {isAndroid, isIOS} from '@/utils/platform';
import {runAfterPaint} from '@/utils/timing';

/** Padding in points. Taller than all rows that can disappear at once. */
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
  // FlashList keeps the visible rows in place when rows are added above them. At the top of the list, this would hide
  // the new rows, so `prepareForLayoutAnimationRender` disables it once. It must run before FlashList's layout effect.
  useInsertionEffect(() => {
    const {current} = list;
    if (!current) return;
    const headerEnd = current.getFirstItemOffset() - topInset;
    const isAtTop = current.getAbsoluteLastScrollOffset() <= headerEnd;
    if (isAtTop) current.prepareForLayoutAnimationRender();
  }, [list, rows, topInset]);

  // When rows above the visible ones are removed, FlashList scrolls up by their height. If this leaves the list too
  // short, iOS and Android also scroll up, moving the visible rows off-screen. Temporary bottom padding prevents this.
  const rowOrder = isIOS() ? rows.map(getId).join() : String(rows.length);
  const [paintedRowOrder, setPaintedRowOrder] = useState(rowOrder);
  useEffect(() => runAfterPaint(() => setPaintedRowOrder(rowOrder)), [rowOrder]);
  const isPaintPending = paintedRowOrder !== rowOrder;
  // Android can't scroll too far while the first row is visible, because no rows can be removed above it. iOS can,
  // because it also scrolls when rows are added.
  const canScrollTooFar = isIOS() || !visibleRows.isItemVisible(0);
  const needsPadding = isPaintPending && rows.length > 0 && canScrollTooFar;

  // If a hidden list gets shorter, Android can leave it scrolled past its end. To correct this, scroll to the same
  // position when the list becomes visible.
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

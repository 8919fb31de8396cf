import type {FlashListRef} from '@shopify/flash-list';
import {useEffect, useInsertionEffect, useState, type RefObject} from 'react';

import {useVisibility, type VisibilityGroup} from '@/platform/visibility';
import {isAndroid, isIOS} from '@/utils/platform';
import {runAfterPaint} from '@/utils/timing';

/** In points, more than the rows that go at once are high. */
const MORE_THAN_GOES = 100_000;

type Props<Row extends object> = {
  list: RefObject<FlashListRef<Row> | null>;
  rows: Row[];
  getId: (row: Row) => unknown;
  visibleRows: VisibilityGroup;
  topInset: number;
};

/** Leaves a list where its player reads while rows come and go. Answers with the room that it needs at its end for that. */
export function useMaintainScrollPosition<Row extends object>({
  list,
  rows,
  getId,
  visibleRows,
  topInset,
}: Props<Row>) {
  // Rows in sight stay where they are when others come in above them. At the top players look for the new ones, and a
  // search that stands there would go out of sight as it is cleared.
  useInsertionEffect(() => {
    const {current} = list;
    if (!current) return;
    const headerEnd = current.getFirstItemOffset() - topInset;
    if (current.getAbsoluteLastScrollOffset() <= headerEnd) current.prepareForLayoutAnimationRender();
  }, [list, rows, topInset]);

  // Phones would first move a list that got shorter to its new end, and then by the height of what has gone above:
  // together too far, which left an empty page. So its end comes up a moment later. That also brings an iPhone back
  // which has moved beyond the end, by the height of the last rows as they went to the top.
  const order = isIOS() ? rows.map(getId).join() : String(rows.length);
  const [drawnOrder, setDrawnOrder] = useState(order);
  useEffect(() => runAfterPaint(() => setDrawnOrder(order)), [order]);
  // None goes from above the first row, but others may come there, which moves an iPhone's list as far.
  const canMove = isIOS() || !visibleRows.isItemVisible(0);
  const isEndHeld = drawnOrder !== order && rows.length > 0 && canMove;

  // Android keeps a list within its content only while it is in sight: who returned to fewer rows found an empty page.
  const {isVisible, onChange} = useVisibility();
  useEffect(() => {
    if (!isAndroid() || isVisible()) return undefined;
    const stop = onChange(() => {
      if (!isVisible()) return;
      stop();
      const {current} = list;
      current?.getNativeScrollRef()?.scrollTo({y: current.getAbsoluteLastScrollOffset(), animated: false});
    });
    return stop;
  }, [list, rows, isVisible, onChange]);

  return isEndHeld ? MORE_THAN_GOES : 0;
}

/**
 * Browser version. The padding keeps a margin to the left of the current card, which CSS would align with the edge of
 * the scroll view.
 */
export const getCardSnapProps = (_snapInterval: number, firstCardMargin: number) => ({
  pagingEnabled: true,
  style: {scrollPaddingLeft: firstCardMargin},
});

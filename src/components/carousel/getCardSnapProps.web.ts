/**
 * Browser version. The padding keeps the margin of the first card, because CSS aligns cards with the edge of the scroll
 * view.
 */
export const getCardSnapProps = (_snapInterval: number, firstCardMargin: number) => ({
  pagingEnabled: true,
  style: {scrollPaddingLeft: firstCardMargin},
});

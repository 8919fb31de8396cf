/** Browser version. CSS aligns cards with the edge of the scroll view, so the padding keeps the first card's margin. */
export const getCardSnapProps = (_snapInterval: number, firstCardMargin: number) => ({
  pagingEnabled: true,
  style: {scrollPaddingLeft: firstCardMargin},
});

/** Browser version. Without the padding, cards would snap to the edge of the scroll view. */
export const getCardSnapProps = (_snapInterval: number, firstCardMargin: number) => ({
  pagingEnabled: true,
  style: {scrollPaddingLeft: firstCardMargin},
});

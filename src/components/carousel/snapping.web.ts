/** A browser stops where a card touches the edge, unless a padding keeps it away. */
export const getCardSnapProps = (_interval: number, margin: number) => ({
  pagingEnabled: true,
  style: {scrollPaddingLeft: margin},
});

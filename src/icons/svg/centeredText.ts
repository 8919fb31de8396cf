/** Sets a text's middle on its point; browsers read the second name of the same rule. */
export const centeredTextProps = {
  textAnchor: 'middle',
  alignmentBaseline: 'middle',
  dominantBaseline: 'middle',
} as const;

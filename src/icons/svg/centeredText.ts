/** Centers text on its coordinates. Browsers use `dominantBaseline` instead of `alignmentBaseline`. */
export const centeredTextProps = {
  textAnchor: 'middle',
  alignmentBaseline: 'middle',
  dominantBaseline: 'middle',
} as const;

/**
 * Builds a wooden floor as SVG path data, with the planks of one tone joined in a single path.
 * Offsets, lengths and tones are computed from the row and plank numbers, so the same input gives
 * the same floor.
 */
export const WOOD_COLORS = {
  light: ['#DDB27A', '#D3A468', '#E3BC88', '#C99A5E', '#D8AB71'],
  /** For floors with white text on top. */
  dark: ['#8D6136', '#845830', '#95683C', '#7C522B', '#896035'],
};

const PLANK_LENGTHS = [58, 74, 46, 66, 52];
const GAP = 0.3;

type Floor = {width: number; height: number; rows: number; tones: string[]};

/** Returns the SVG paths of a wooden floor, one per tone. */
export function createPlankPaths({width, height, rows, tones}: Floor) {
  const paths = tones.map(() => '');
  const rowHeight = height / rows;
  const plankHeight = (rowHeight - GAP).toFixed(2);
  for (let row = 0; row < rows; row++) {
    const y = (row * rowHeight).toFixed(2);
    // Starts left of the edge to shift the joints between rows: row 1 starts at -37, row 2 at -(74
    // % 58) = -16.
    let x = -((row * 37) % PLANK_LENGTHS[0]!);
    for (let plank = 0; x < width; plank++) {
      const length = PLANK_LENGTHS[(plank + row * 2) % PLANK_LENGTHS.length]!;
      // With five tones, plank 2 in row 1 gets tone (7 + 4 + 2) % 5 = 3.
      const tone = (row * 7 + plank * plank + row * plank) % tones.length;
      paths[tone] += `M${x} ${y}h${length - GAP}v${plankHeight}h${GAP - length}z`;
      x += length;
    }
  }
  return paths.map((d, tone) => ({d, color: tones[tone]}));
}

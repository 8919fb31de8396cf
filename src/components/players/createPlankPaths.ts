/** A floor to look at, and one that white text can be read on. */
export const WOOD_COLORS = {
  light: ['#DDB27A', '#D3A468', '#E3BC88', '#C99A5E', '#D8AB71'],
  dark: ['#8D6136', '#845830', '#95683C', '#7C522B', '#896035'],
};

const LENGTHS = [58, 74, 46, 66, 52];
const GAP = 0.3;

type Floor = {width: number; height: number; rows: number; tones: string[]};

/** A floor of staggered planks: one path for each tone of wood. */
export function createPlankPaths({width, height, rows, tones}: Floor) {
  const paths = tones.map(() => '');
  const plankHeight = height / rows;
  for (let row = 0; row < rows; row++) {
    let x = -((row * 37) % LENGTHS[0]!);
    for (let plank = 0; x < width; plank++) {
      const length = LENGTHS[(plank + row * 2) % LENGTHS.length]!;
      const tone = (row * 7 + plank * plank + row * plank) % tones.length;
      paths[tone] +=
        `M${x} ${(row * plankHeight).toFixed(2)}h${length - GAP}v${(plankHeight - GAP).toFixed(2)}h${GAP - length}z`;
      x += length;
    }
  }
  return paths.map((d, tone) => ({d, color: tones[tone]}));
}

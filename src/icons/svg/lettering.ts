// Converts words to SVG paths of outlined capital letters, which look the same regardless of the installed fonts.

/** `radius` defaults to the radius of the word's corners. */
type Corner = [x: number, y: number, radius?: number];
/** Corners of a letter in clockwise order, or of a hole in counterclockwise order. */
type Contour = Corner[];

interface Glyph {
  /** 1 is the width of a normal letter. By default, the letter is as wide as one stroke. */
  width?: number;
  /**
   * `w` and `h` are the width and height of the letter, and `t` is the thickness of its strokes. The middle stroke of
   * letters such as E extends from `b` to `b + t`.
   */
  contours: (w: number, h: number, t: number, b: number) => Contour[];
}

/** Radius of round corners, such as in the letter O. */
const ROUND = 9;

/** Returns a rectangular hole. `radius` applies to its right corners. */
const createHole = (left: number, top: number, right: number, bottom: number, radius?: number): Contour => [
  [left, top],
  [left, bottom],
  [right, bottom, radius],
  [right, top, radius],
];

// prettier-ignore
const GLYPHS: Record<string, Glyph> = {
  A: {
    width: 1,
    contours: (w, h, t, b) => [
      [[0, 0, ROUND], [w, 0, ROUND], [w, h], [w - t, h], [w - t, b + t], [t, b + t], [t, h], [0, h]],
      createHole(t, t, w - t, b),
    ],
  },
  B: {
    width: 1,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0, ROUND], [w, h, ROUND], [0, h]],
      createHole(t, t, w - t, b),
      createHole(t, b + t, w - t, h - t),
    ],
  },
  C: {
    width: 0.92,
    contours: (w, h, t) => [
      [[0, 0, ROUND], [w, 0], [w, t], [t, t], [t, h - t], [w, h - t], [w, h], [0, h, ROUND]],
    ],
  },
  D: {
    width: 1,
    contours: (w, h, t) => [
      [[0, 0], [w, 0, 2 * ROUND], [w, h, 2 * ROUND], [0, h]],
      createHole(t, t, w - t, h - t, ROUND),
    ],
  },
  E: {
    width: 0.9,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0], [w, t], [t, t], [t, b], [w, b], [w, b + t], [t, b + t], [t, h - t], [w, h - t], [w, h], [0, h]],
    ],
  },
  F: {
    width: 0.9,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0], [w, t], [t, t], [t, b], [w, b], [w, b + t], [t, b + t], [t, h], [0, h]],
    ],
  },
  G: {
    width: 1,
    contours: (w, h, t, b) => [
      [[0, 0, ROUND], [w, 0], [w, t], [t, t], [t, h - t], [w - t, h - t], [w - t, b + t], [w / 2, b + t], [w / 2, b], [w, b], [w, h, ROUND], [0, h, ROUND]],
    ],
  },
  I: {contours: (w, h) => [[[0, 0], [w, 0], [w, h], [0, h]]]},
  K: {
    width: 1.15,
    contours: (w, h, t, b) => {
      const arm = 1.3 * t;
      const joint = t + 3;
      const crotch = w - ((w - arm - joint) * h) / (2 * b);
      return [
        [[0, 0], [t, 0], [t, b], [joint, b], [w - arm, 0], [w, 0], [crotch, h / 2], [w, h], [w - arm, h], [joint, b + t], [t, b + t], [t, h], [0, h]],
      ];
    },
  },
  L: {width: 0.88, contours: (w, h, t) => [[[0, 0], [t, 0], [t, h - t], [w, h - t], [w, h], [0, h]]]},
  M: {
    width: 1.3,
    contours: (w, h, t) => [
      [[0, 0, ROUND], [w, 0, ROUND], [w, h], [w - t, h], [w - t, t], [(w + t) / 2, t], [(w + t) / 2, 0.72 * h], [(w - t) / 2, 0.72 * h], [(w - t) / 2, t], [t, t], [t, h], [0, h]],
    ],
  },
  N: {
    width: 1.12,
    contours: (w, h, t) => [
      [[0, 0], [1.1 * t, 0], [w - t, 0.54 * h], [w - t, 0], [w, 0], [w, h], [w - 1.1 * t, h], [t, 0.46 * h], [t, h], [0, h]],
    ],
  },
  O: {
    width: 1,
    contours: (w, h, t) => [
      [[0, 0, ROUND], [w, 0, ROUND], [w, h, ROUND], [0, h, ROUND]],
      createHole(t, t, w - t, h - t),
    ],
  },
  P: {
    width: 0.95,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0, ROUND], [w, b + t, ROUND], [t, b + t], [t, h], [0, h]],
      createHole(t, t, w - t, b),
    ],
  },
  R: {
    width: 1,
    contours: (w, h, t, b) => {
      const leg = 1.2 * t;
      const step = 0.85 * t;
      return [
        [[0, 0], [w, 0, ROUND], [w, b + t, 5], [w - step, b + t], [w, h], [w - leg, h], [w - leg - step, b + t], [t, b + t], [t, h], [0, h]],
        createHole(t, t, w - t, b),
      ];
    },
  },
  S: {
    width: 0.95,
    contours: (w, h, t, b) => [
      [[0, 0, ROUND], [w, 0], [w, t], [t, t], [t, b], [w, b, ROUND], [w, h, ROUND], [0, h], [0, h - t], [w - t, h - t], [w - t, b + t], [0, b + t, ROUND]],
    ],
  },
  T: {
    width: 0.95,
    contours: (w, h, t) => [
      [[0, 0], [w, 0], [w, t], [(w + t) / 2, t], [(w + t) / 2, h], [(w - t) / 2, h], [(w - t) / 2, t], [0, t]],
    ],
  },
  U: {
    width: 1,
    contours: (w, h, t) => [
      [[0, 0], [t, 0], [t, h - t], [w - t, h - t], [w - t, 0], [w, 0], [w, h, ROUND], [0, h, ROUND]],
    ],
  },
  Y: {
    width: 0.95,
    contours: (w, h, t, b) => [
      [[0, 0], [t, 0], [t, b], [w - t, b], [w - t, 0], [w, 0], [w, b + t, ROUND], [(w + t) / 2, b + t], [(w + t) / 2, h], [(w - t) / 2, h], [(w - t) / 2, b + t], [0, b + t, ROUND]],
    ],
  },
  '.': {contours: (w, h) => [[[0, h - w], [w, h - w], [w, h], [0, h]]]},
  ' ': {width: 0.3, contours: () => []},
};

const round = (value: number) => Math.round(value * 100) / 100;

/** Shrinks the contour by `distance` on all sides, and adjusts the radii of the corners. */
function insetContour(contour: Contour, distance: number, defaultRadius: number): Required<Corner>[] {
  return contour.map(([x, y, radius = defaultRadius], index) => {
    const [previousX, previousY] = contour.at(index - 1)!;
    const [nextX, nextY] = contour[(index + 1) % contour.length]!;
    const previousLength = Math.hypot(x - previousX, y - previousY);
    const nextLength = Math.hypot(nextX - x, nextY - y);
    // Directions of the edges before and after the corner.
    const [inX, inY] = [(x - previousX) / previousLength, (y - previousY) / previousLength];
    const [outX, outY] = [(nextX - x) / nextLength, (nextY - y) / nextLength];
    // Positive if the contour turns right at the corner.
    const turn = inX * outY - inY * outX;
    const shift = distance / (1 + inX * outX + inY * outY);
    return [
      x - (inY + outY) * shift,
      y + (inX + outX) * shift,
      Math.max(radius - Math.sign(turn) * distance, 0.5),
    ];
  });
}

/** Returns SVG path data with an arc at each corner. */
function toSvgPath(corners: Required<Corner>[]) {
  const arcs = corners.map(([x, y, radius], index) => {
    const [previousX, previousY] = corners.at(index - 1)!;
    const [nextX, nextY] = corners[(index + 1) % corners.length]!;
    const previousLength = Math.hypot(x - previousX, y - previousY);
    const nextLength = Math.hypot(nextX - x, nextY - y);
    const cosine =
      ((previousX - x) * (nextX - x) + (previousY - y) * (nextY - y)) / (previousLength * nextLength);
    const halfTangent = Math.sqrt((1 - cosine) / (1 + cosine));
    // Distance from the corner to each end of the arc, at most half of the shorter edge.
    const arcDistance = Math.min(radius / halfTangent, previousLength / 2, nextLength / 2);
    const sweepFlag = (x - previousX) * (nextY - y) > (y - previousY) * (nextX - x) ? 1 : 0;
    const start = [
      x + ((previousX - x) * arcDistance) / previousLength,
      y + ((previousY - y) * arcDistance) / previousLength,
    ].map(round);
    const end = [
      x + ((nextX - x) * arcDistance) / nextLength,
      y + ((nextY - y) * arcDistance) / nextLength,
    ].map(round);
    const arcRadius = round(arcDistance * halfTangent);
    return `${start.join(' ')}A${arcRadius} ${arcRadius} 0 0 ${sweepFlag} ${end.join(' ')}`;
  });
  return `M${arcs.join('L')}Z`;
}

export interface Lettering {
  word: string;
  x: number;
  y: number;
  width: number;
  height: number;
  strokeWidth?: number;
  /** Width of the letters' outline. The letters aren't filled. */
  outlineWidth?: number;
}

/** Returns SVG path data for a word that fills the given rectangle. */
export function createLetteringPath({
  word,
  x,
  y,
  width,
  height,
  strokeWidth = Math.max(10, height / 4),
  outlineWidth = 4,
}: Lettering) {
  const cornerRadius = 2.5;
  const gap = strokeWidth / 2;
  const glyphs = [...word].map(letter => GLYPHS[letter]!);
  const narrowGlyphs = glyphs.filter(glyph => !glyph.width);
  const fixedWidth = gap * (glyphs.length - 1) + strokeWidth * narrowGlyphs.length;
  const normalWidth = (width - fixedWidth) / glyphs.reduce((sum, glyph) => sum + (glyph.width ?? 0), 0);
  const middleStrokeY = (height - strokeWidth) / 2;

  let left = x;
  let path = '';
  for (const glyph of glyphs) {
    const glyphWidth = glyph.width ? glyph.width * normalWidth : strokeWidth;
    for (const contour of glyph.contours(glyphWidth, height, strokeWidth, middleStrokeY)) {
      const outerEdge = contour.map(([cornerX, cornerY, radius]): Corner => [
        left + cornerX,
        y + cornerY,
        radius,
      ]);
      // Draw the inner edge in the opposite direction so that the letter isn't filled.
      const innerEdge = insetContour(outerEdge, outlineWidth, cornerRadius).reverse();
      path += toSvgPath(insetContour(outerEdge, 0, cornerRadius)) + toSvgPath(innerEdge);
    }
    left += glyphWidth + gap;
  }
  return path;
}

/**
 * Draws words in squared capitals of which only the contour shows. They are shapes and not text, so that
 * they look the same on every device, whatever fonts it has.
 */

/** A corner; its radius is the word's own unless it names another. */
type Corner = [x: number, y: number, radius?: number];
/** Runs clockwise around a letter and counter-clockwise around its openings: the letter is always on its right. */
type Contour = Corner[];

interface Glyph {
  /** In shares of an ordinary letter's width; a letter without it is as wide as one stroke. */
  width?: number;
  /** `w` and `h` are the letter's size, `t` its stroke; the upper bowl lies between `t` and `b`, `b + t` is its foot. */
  contours: (w: number, h: number, t: number, b: number) => Contour[];
}

const ROUND = 9;

const opening = (left: number, top: number, right: number, bottom: number, radius?: number): Contour => [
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
      opening(t, t, w - t, b),
    ],
  },
  B: {
    width: 1,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0, ROUND], [w, h, ROUND], [0, h]],
      opening(t, t, w - t, b),
      opening(t, b + t, w - t, h - t),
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
      opening(t, t, w - t, h - t, ROUND),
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
      opening(t, t, w - t, h - t),
    ],
  },
  P: {
    width: 0.95,
    contours: (w, h, t, b) => [
      [[0, 0], [w, 0, ROUND], [w, b + t, ROUND], [t, b + t], [t, h], [0, h]],
      opening(t, t, w - t, b),
    ],
  },
  R: {
    width: 1,
    contours: (w, h, t, b) => {
      const leg = 1.2 * t;
      const step = 0.85 * t;
      return [
        [[0, 0], [w, 0, ROUND], [w, b + t, 5], [w - step, b + t], [w, h], [w - leg, h], [w - leg - step, b + t], [t, b + t], [t, h], [0, h]],
        opening(t, t, w - t, b),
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

/** The contour moved by `distance` into the letter, its corners staying parallel. */
function inset(contour: Contour, distance: number, radius: number): Required<Corner>[] {
  return contour.map(([x, y, own = radius], index) => {
    const [beforeX, beforeY] = contour.at(index - 1)!;
    const [afterX, afterY] = contour[(index + 1) % contour.length]!;
    const before = Math.hypot(x - beforeX, y - beforeY);
    const after = Math.hypot(afterX - x, afterY - y);
    const [inX, inY] = [(x - beforeX) / before, (y - beforeY) / before];
    const [outX, outY] = [(afterX - x) / after, (afterY - y) / after];
    const turn = inX * outY - inY * outX;
    const shift = distance / (1 + inX * outX + inY * outY);
    return [
      x - (inY + outY) * shift,
      y + (inX + outX) * shift,
      Math.max(own - Math.sign(turn) * distance, 0.5),
    ];
  });
}

function toPath(corners: Required<Corner>[]) {
  const arcs = corners.map(([x, y, radius], index) => {
    const [beforeX, beforeY] = corners.at(index - 1)!;
    const [afterX, afterY] = corners[(index + 1) % corners.length]!;
    const before = Math.hypot(x - beforeX, y - beforeY);
    const after = Math.hypot(afterX - x, afterY - y);
    const cosine = ((beforeX - x) * (afterX - x) + (beforeY - y) * (afterY - y)) / (before * after);
    const halfTangent = Math.sqrt((1 - cosine) / (1 + cosine));
    const length = Math.min(radius / halfTangent, before / 2, after / 2);
    const sweep = (x - beforeX) * (afterY - y) > (y - beforeY) * (afterX - x) ? 1 : 0;
    const start = [x + ((beforeX - x) * length) / before, y + ((beforeY - y) * length) / before].map(round);
    const end = [x + ((afterX - x) * length) / after, y + ((afterY - y) * length) / after].map(round);
    const r = round(length * halfTangent);
    return `${start.join(' ')}A${r} ${r} 0 0 ${sweep} ${end.join(' ')}`;
  });
  return `M${arcs.join('L')}Z`;
}

export interface Lettering {
  word: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Thickness of a letter's strokes. */
  stroke?: number;
  /** Thickness of the contour that is drawn, inside the letter's edge. */
  band?: number;
}

/** The word as one path that fills the given box exactly. */
export function createLetteringPath({
  word,
  x,
  y,
  width,
  height,
  stroke = Math.max(10, height / 4),
  band = 4,
}: Lettering) {
  const radius = 2.5;
  const gap = stroke / 2;
  const glyphs = [...word].map(letter => GLYPHS[letter]!);
  const fixed = gap * (glyphs.length - 1) + stroke * glyphs.filter(glyph => !glyph.width).length;
  const unit = (width - fixed) / glyphs.reduce((sum, glyph) => sum + (glyph.width ?? 0), 0);
  const bowl = (height - stroke) / 2;

  let left = x;
  let path = '';
  for (const glyph of glyphs) {
    const glyphWidth = glyph.width ? glyph.width * unit : stroke;
    for (const contour of glyph.contours(glyphWidth, height, stroke, bowl)) {
      const placed = contour.map(([cx, cy, r]): Corner => [left + cx, y + cy, r]);
      // The inner line runs the other way round, so that the letter's inside stays open under any fill rule.
      path += toPath(inset(placed, 0, radius)) + toPath(inset(placed, band, radius).reverse());
    }
    left += glyphWidth + gap;
  }
  return path;
}

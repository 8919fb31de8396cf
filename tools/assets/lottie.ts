/** The little of the Lottie format that our animations are made of. */
import {readFileSync} from 'node:fs';
import {join} from 'node:path';

import {strToU8, zipSync} from 'fflate';
import {parse} from 'opentype.js';

type Point = [x: number, y: number];
type Value = number | number[];
/** A value that stays, or what it is at each of some frames. */
export type AnimatedValue = Value | {[frame: number]: Value};

const round = (value: number) => Math.round(value * 10) / 10;
const list = (value: Value) => (Array.isArray(value) ? value : [value]);

export const staticValue = (k: Value) => ({a: 0, k});

/** Slow at both ends of a way. */
export const createEasing = (count: number) => ({
  i: {x: Array(count).fill(0.6), y: Array(count).fill(1)},
  o: {x: Array(count).fill(0.4), y: Array(count).fill(0)},
});

const even = (count: number) => ({
  i: {x: Array(count).fill(1), y: Array(count).fill(1)},
  o: {x: Array(count).fill(0), y: Array(count).fill(0)},
});

function move(motion: AnimatedValue, pace = createEasing) {
  if (typeof motion === 'number' || Array.isArray(motion)) return staticValue(motion);
  const moments = Object.entries(motion).map(([frame, value]) => ({t: Number(frame), s: list(value)}));
  return {a: 1, k: moments.map(moment => ({...moment, ...pace(moment.s.length)}))};
}

export const toRgb = (color: string) =>
  [1, 3, 5].map(at => Math.round((parseInt(color.slice(at, at + 2), 16) / 255) * 1000) / 1000);

const fill = (color: string) => ({ty: 'fl', c: staticValue([...toRgb(color), 1]), o: staticValue(100), r: 1});
const line = (color: string, width: number) => ({
  ty: 'st',
  c: staticValue([...toRgb(color), 1]),
  o: staticValue(100),
  w: staticValue(width),
  lc: 2,
  lj: 2,
});

export type ShapeStyle = {fill?: string; line?: string; width?: number};

const paint = ({fill: inside, line: around, width = 4}: ShapeStyle) => [
  ...(around ? [line(around, width)] : []),
  ...(inside ? [fill(inside)] : []),
];

const inPlace = {
  ty: 'tr',
  p: staticValue([0, 0]),
  a: staticValue([0, 0]),
  s: staticValue([100, 100]),
  r: staticValue(0),
  o: staticValue(100),
};

const group = (shapes: object[], look: ShapeStyle) => ({ty: 'gr', it: [...shapes, ...paint(look), inPlace]});

/** The middle comes first, then the size. */
export const rectangle = ([x, y]: Point, size: Point, look: ShapeStyle, radius = 0) =>
  group([{ty: 'rc', d: 1, p: staticValue([x, y]), s: staticValue(size), r: staticValue(radius)}], look);

export const ellipse = ([x, y]: Point, size: number, look: ShapeStyle) =>
  group([{ty: 'el', d: 1, p: staticValue([x, y]), s: staticValue([size, size])}], look);

type Curve = {v: Point[]; i: Point[]; o: Point[]; c: boolean};

/** Reads a path of absolute M, L, Q, C and Z. */
function curvesOf(path: string) {
  const curves: Curve[] = [];
  for (const [, command = '', numbers = ''] of path.matchAll(/([MLQCZ])([^MLQCZ]*)/g)) {
    const values = [...numbers.matchAll(/-?[\d.]+/g)].map(Number);
    const points = values.flatMap((x, at): Point[] => (at % 2 ? [] : [[x, values[at + 1]!]]));
    const end = points.at(-1)!;
    if (command === 'M') curves.push({v: [end], i: [[0, 0]], o: [[0, 0]], c: false});
    const curve = curves.at(-1)!;
    if (command === 'Z') curve.c = true;
    if (command === 'M' || command === 'Z') continue;

    const start = curve.v.at(-1)!;
    const towards = (from: Point, to: Point, share: number): Point => [
      round((to[0] - from[0]) * share),
      round((to[1] - from[1]) * share),
    ];
    if (command === 'C') curve.o[curve.o.length - 1] = towards(start, points[0]!, 1);
    if (command === 'Q') curve.o[curve.o.length - 1] = towards(start, points[0]!, 2 / 3);
    const back: Point = {C: towards(end, points[1] ?? end, 1), Q: towards(end, points[0]!, 2 / 3)}[
      command
    ] ?? [0, 0];
    curve.v.push([round(end[0]), round(end[1])]);
    curve.i.push(back);
    curve.o.push([0, 0]);
  }
  return curves;
}

export const path = (data: string, look: ShapeStyle) =>
  group(
    curvesOf(data).map(k => ({ty: 'sh', ks: {a: 0, k}})),
    look,
  );

const nameFont = parse(
  readFileSync(
    join(
      __dirname,
      '../../node_modules/@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf',
    ),
  ).buffer as ArrayBuffer,
);

/** Drawn as outlines: no phone needs the font. It stands on its baseline. */
export function textShapes(
  [x, y]: Point,
  size: number,
  text: string,
  color: string,
  anchor: 'start' | 'middle' = 'middle',
) {
  const letters = [...text].map(letter => nameFont.charToGlyph(letter));
  const widths = letters.map(({advanceWidth = 0}) => (advanceWidth * size) / nameFont.unitsPerEm);
  const length = widths.reduce((sum, width) => sum + width, 0);
  let at = anchor === 'middle' ? x - length / 2 : x;
  const outlines = letters.map((letter, index) => {
    const outline = letter.getPath(at, y, size).toPathData(1);
    at += widths[index]!;
    return outline;
  });
  return path(outlines.join(''), {fill: color});
}

type Moves = {
  at?: AnimatedValue;
  scale?: AnimatedValue;
  turn?: AnimatedValue;
  /** From 0 to 100. */
  opacity?: AnimatedValue;
  /** Turns and other ways that never slow down, such as those of a loop. */
  isEven?: boolean;
};

/** The first shape lies on top, as the first layer does. */
export const createLayer = (
  shapes: object[],
  {at = [0, 0], scale = [100, 100], turn = 0, opacity = 100, isEven}: Moves = {},
) => ({
  ty: 4,
  bm: 0,
  sr: 1,
  st: 0,
  ks: {
    o: move(opacity),
    a: staticValue([0, 0, 0]),
    p: move(at),
    s: move(scale),
    r: move(turn, isEven ? even : createEasing),
  },
  shapes,
});

/** The ".lottie" file of an animation. */
export function zipAnimation(animation: {nm: string; layers: object[]; [member: string]: unknown}) {
  const manifest = {version: '1.0', generator: 'tools/assets', animations: [{id: animation.nm}]};
  return zipSync(
    {
      'manifest.json': strToU8(JSON.stringify(manifest)),
      [`animations/${animation.nm}.json`]: strToU8(JSON.stringify(animation)),
    },
    // The same bytes in every drawing.
    {level: 9, mtime: '2026-01-01T12:00:00Z'},
  );
}

type Film = {name: string; width: number; height: number; frames: number; layers: object[]};

export const createAnimation = ({name, width, height, frames, layers}: Film) =>
  zipAnimation({
    v: '5.7.4',
    nm: name,
    fr: 30,
    ip: 0,
    op: frames,
    w: width,
    h: height,
    ddd: 0,
    assets: [],
    layers: layers.map((each, index) => ({ind: index + 1, ip: 0, op: frames, ...each})),
  });

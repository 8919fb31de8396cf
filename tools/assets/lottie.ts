// Creates Lottie animations. Only supports the features that the app's animations use.
import {readFileSync} from 'node:fs';
import {join} from 'node:path';

import {strToU8, zipSync} from 'fflate';
import {parse} from 'opentype.js';

type Point = [x: number, y: number];
type Value = number | number[];
/** Either a constant value, or keyframe values by frame number. */
export type AnimatedValue = Value | {[frame: number]: Value};

const round = (value: number) => Math.round(value * 10) / 10;
const toArray = (value: Value) => (Array.isArray(value) ? value : [value]);

export const staticValue = (k: Value) => ({a: 0, k});

/** Returns the ease-in-out curve of a keyframe with `count` animated values. */
export const createEasing = (count: number) => ({
  i: {x: Array(count).fill(0.6), y: Array(count).fill(1)},
  o: {x: Array(count).fill(0.4), y: Array(count).fill(0)},
});

const createLinearEasing = (count: number) => ({
  i: {x: Array(count).fill(1), y: Array(count).fill(1)},
  o: {x: Array(count).fill(0), y: Array(count).fill(0)},
});

function toLottieValue(value: AnimatedValue, getEasing = createEasing) {
  if (typeof value === 'number' || Array.isArray(value)) return staticValue(value);
  const keyframes = Object.entries(value).map(([frame, frameValue]) => ({
    t: Number(frame),
    s: toArray(frameValue),
  }));
  return {a: 1, k: keyframes.map(keyframe => ({...keyframe, ...getEasing(keyframe.s.length)}))};
}

/** Converts `#RRGGBB` to three numbers from 0 to 1. */
export const toRgb = (color: string) =>
  [1, 3, 5].map(index => Math.round((parseInt(color.slice(index, index + 2), 16) / 255) * 1000) / 1000);

const createFill = (color: string) => ({
  ty: 'fl',
  c: staticValue([...toRgb(color), 1]),
  o: staticValue(100),
  r: 1,
});
const createStroke = (color: string, width: number) => ({
  ty: 'st',
  c: staticValue([...toRgb(color), 1]),
  o: staticValue(100),
  w: staticValue(width),
  lc: 2,
  lj: 2,
});

export type ShapeStyle = {fill?: string; stroke?: string; strokeWidth?: number};

const createPaint = ({fill, stroke, strokeWidth = 4}: ShapeStyle) => [
  ...(stroke ? [createStroke(stroke, strokeWidth)] : []),
  ...(fill ? [createFill(fill)] : []),
];

/** Lottie requires a transform in each group, even if it has no effect. */
const identityTransform = {
  ty: 'tr',
  p: staticValue([0, 0]),
  a: staticValue([0, 0]),
  s: staticValue([100, 100]),
  r: staticValue(0),
  o: staticValue(100),
};

const createGroup = (shapes: object[], style: ShapeStyle) => ({
  ty: 'gr',
  it: [...shapes, ...createPaint(style), identityTransform],
});

export const createRectangle = (center: Point, size: Point, style: ShapeStyle, radius = 0) =>
  createGroup(
    [{ty: 'rc', d: 1, p: staticValue(center), s: staticValue(size), r: staticValue(radius)}],
    style,
  );

export const createCircle = (center: Point, diameter: number, style: ShapeStyle) =>
  createGroup([{ty: 'el', d: 1, p: staticValue(center), s: staticValue([diameter, diameter])}], style);

/** A Lottie path: the vertices, the control points before and after each vertex, and whether the path is closed. */
type Curve = {v: Point[]; i: Point[]; o: Point[]; c: boolean};

/**
 * Returns the position of a control point relative to its vertex. A `factor` of 2/3 converts a quadratic curve to a
 * cubic one.
 */
const getControlPoint = (vertex: Point, control: Point, factor: number): Point => [
  round((control[0] - vertex[0]) * factor),
  round((control[1] - vertex[1]) * factor),
];

/** Converts SVG path data. Only supports the absolute commands M, L, Q, C, and Z. */
function parsePath(path: string) {
  const curves: Curve[] = [];
  for (const [, command = '', numbers = ''] of path.matchAll(/([MLQCZ])([^MLQCZ]*)/g)) {
    const values = [...numbers.matchAll(/-?[\d.]+/g)].map(Number);
    const points = values.flatMap((x, index): Point[] => (index % 2 ? [] : [[x, values[index + 1]!]]));
    const end = points.at(-1)!;
    if (command === 'M') curves.push({v: [end], i: [[0, 0]], o: [[0, 0]], c: false});
    const curve = curves.at(-1)!;
    if (command === 'Z') curve.c = true;
    if (command === 'M' || command === 'Z') continue;

    const start = curve.v.at(-1)!;
    let startControl: Point = [0, 0];
    let endControl: Point = [0, 0];
    if (command === 'C') {
      startControl = getControlPoint(start, points[0]!, 1);
      endControl = getControlPoint(end, points[1]!, 1);
    }
    if (command === 'Q') {
      startControl = getControlPoint(start, points[0]!, 2 / 3);
      endControl = getControlPoint(end, points[0]!, 2 / 3);
    }
    curve.o[curve.o.length - 1] = startControl;
    curve.v.push([round(end[0]), round(end[1])]);
    curve.i.push(endControl);
    curve.o.push([0, 0]);
  }
  return curves;
}

export const createPath = (data: string, style: ShapeStyle) =>
  createGroup(
    parsePath(data).map(k => ({ty: 'sh', ks: {a: 0, k}})),
    style,
  );

const nameFont = parse(
  readFileSync(
    join(
      __dirname,
      '../../node_modules/@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf',
    ),
  ).buffer as ArrayBuffer,
);

/** Converts text to outlines so that the app doesn't need the font. `y` is the position of the baseline. */
export function createText(
  [x, y]: Point,
  size: number,
  text: string,
  color: string,
  anchor: 'start' | 'middle' = 'middle',
) {
  const letters = [...text].map(letter => nameFont.charToGlyph(letter));
  const widths = letters.map(({advanceWidth = 0}) => (advanceWidth * size) / nameFont.unitsPerEm);
  const textWidth = widths.reduce((sum, width) => sum + width, 0);
  let letterX = anchor === 'middle' ? x - textWidth / 2 : x;
  const outlines = letters.map((letter, index) => {
    const outline = letter.getPath(letterX, y, size).toPathData(1);
    letterX += widths[index]!;
    return outline;
  });
  return createPath(outlines.join(''), {fill: color});
}

type LayerOptions = {
  position?: AnimatedValue;
  /** In percent, for x and y. */
  scale?: AnimatedValue;
  /** In degrees. */
  rotation?: AnimatedValue;
  /** In percent. */
  opacity?: AnimatedValue;
  /** Rotates at a constant speed, for example in a loop. */
  isLinear?: boolean;
};

/** Creates a layer of an animation. The first shape is on top. */
export const createLayer = (
  shapes: object[],
  {position = [0, 0], scale = [100, 100], rotation = 0, opacity = 100, isLinear}: LayerOptions = {},
) => ({
  ty: 4,
  bm: 0,
  sr: 1,
  st: 0,
  ks: {
    o: toLottieValue(opacity),
    a: staticValue([0, 0, 0]),
    p: toLottieValue(position),
    s: toLottieValue(scale),
    r: toLottieValue(rotation, isLinear ? createLinearEasing : createEasing),
  },
  shapes,
});

/** Returns the animation as a ".lottie" file. */
export function zipAnimation(animation: {nm: string; layers: object[]; [member: string]: unknown}) {
  const manifest = {version: '1.0', generator: 'tools/assets', animations: [{id: animation.nm}]};
  return zipSync(
    {
      'manifest.json': strToU8(JSON.stringify(manifest)),
      [`animations/${animation.nm}.json`]: strToU8(JSON.stringify(animation)),
    },
    // With a fixed modification time, unchanged animations produce identical files.
    {level: 9, mtime: '2026-01-01T12:00:00Z'},
  );
}

type Animation = {name: string; width: number; height: number; frames: number; layers: object[]};

export const createAnimation = ({name, width, height, frames, layers}: Animation) =>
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
    layers: layers.map((layer, index) => ({ind: index + 1, ip: 0, op: frames, ...layer})),
  });

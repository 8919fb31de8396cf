import type {WheelSegment} from '@/services/records';

/** In radians, clockwise from the top. */
export type Arc = {index: number; startAngle: number; endAngle: number};
export type Point = {x: number; y: number};

export type Slice = {
  arc: Arc;
  /** Its outline, on a wheel around the origin. */
  path: string;
  /** In degrees, of its middle. */
  rotation: number;
  /** Half way out on its middle. */
  centroid: Point;
  text: string;
  textOrientation: 'horizontal' | 'vertical';
  sliceFontSize: number;
  color: string;
  textColor: string;
};

export type TextFormatter = (value: number | string) => string;

const FULL_TURN = 2 * Math.PI;

/** The slices fill the whole circle, in their order. */
export function createArcs(segments: readonly Pick<WheelSegment, 'weight'>[]): Arc[] {
  const weights = segments.map(({weight}) => (weight > 0 ? Number(weight) : 0));
  const total = weights.reduce((sum, weight) => sum + weight, 0) || 1;
  let laid = 0;
  // Angles are not added up: the last one would end beside the top.
  const angle = () => (laid / total) * FULL_TURN;
  return weights.map((weight, index) => {
    const startAngle = angle();
    laid += weight;
    return {index, startAngle, endAngle: angle()};
  });
}

const pointAt = (angle: number, distance: number): Point => ({
  x: distance * Math.sin(angle),
  y: -distance * Math.cos(angle),
});

/** An arc that ends where it begins would not be drawn, so each is drawn in two halves. */
function sector({startAngle, endAngle}: Arc, radius: number) {
  const [start, middle, end] = [startAngle, (startAngle + endAngle) / 2, endAngle].map(angle => {
    const {x, y} = pointAt(angle, radius);
    return `${x.toFixed(3)} ${y.toFixed(3)}`;
  });
  const arcTo = (point?: string) => `A${radius} ${radius} 0 0 1 ${point}`;
  return `M0 0L${start}${arcTo(middle)}${arcTo(end)}Z`;
}

type Measures = {radius: number; scale: number; fontSize: number};

/** What a character takes of its line, and a line of its column, as shares of the font size. */
const CHARACTER_WIDTH = 0.6;
const LINE_HEIGHT = 1.2;

/** The largest type in which the label keeps clear of the rim, the hub and its neighbours. */
function fit(text: string, span: number, isVertical: boolean, {radius, scale, fontSize}: Measures) {
  const characters = Math.max(1, text.length);
  const room = isVertical
    ? (radius - 2 * 36 * scale) / (LINE_HEIGHT * characters)
    : (span * radius - 2 * 12 * scale) / (CHARACTER_WIDTH * characters);
  return Math.max(0, Math.min(fontSize, room));
}

/** Lays the segments out as the slices of a wheel. */
export function makeWheel({
  segments,
  textFormatter = String,
  ...measures
}: Measures & {segments: readonly WheelSegment[]; textFormatter?: TextFormatter}): Slice[] {
  return createArcs(segments).map((arc, index) => {
    const {value = '', weight, color = '#fff', textColor = '#fff'} = segments[index]!;
    const text = textFormatter(value);
    const isVertical = weight < 1;
    const middle = (arc.startAngle + arc.endAngle) / 2;
    return {
      arc,
      path: sector(arc, measures.radius),
      rotation: (middle * 180) / Math.PI,
      centroid: pointAt(middle, measures.radius / 2),
      text,
      textOrientation: isVertical ? 'vertical' : 'horizontal',
      sliceFontSize: fit(text, arc.endAngle - arc.startAngle, isVertical, measures),
      color,
      textColor,
    };
  });
}

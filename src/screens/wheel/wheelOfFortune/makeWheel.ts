import type {WheelSegment} from '@/services/records';

/** Angles are in radians, clockwise from the top. */
export type Arc = {index: number; startAngle: number; endAngle: number};
export type Point = {x: number; y: number};

export type Slice = {
  arc: Arc;
  /** SVG path of the outline. The center of the wheel is the origin. */
  path: string;
  /** Angle of the slice's middle in degrees, clockwise from the top. */
  rotation: number;
  /** Point halfway between the center and the rim. */
  centroid: Point;
  text: string;
  /** Vertical labels have one character per line. */
  textOrientation: 'horizontal' | 'vertical';
  sliceFontSize: number;
  color: string;
  textColor: string;
};

export type TextFormatter = (value: number | string) => string;

type Dimensions = {
  radius: number;
  /** Size relative to a wheel with a radius of 200. */
  scale: number;
  /** Maximum font size of the labels. */
  fontSize: number;
};

const FULL_TURN = 2 * Math.PI;

/** Average width of a character, relative to the font size. */
const CHARACTER_WIDTH = 0.6;
/** Relative to the font size. */
const LINE_HEIGHT = 1.2;

/** Divides the circle into one arc per segment, in proportion to the weights. */
export function createArcs(segments: readonly Pick<WheelSegment, 'weight'>[]): Arc[] {
  const weights = segments.map(({weight}) => (weight > 0 ? Number(weight) : 0));
  const totalWeight = weights.reduce((sum, weight) => sum + weight, 0) || 1;
  // Add up weights instead of angles so that rounding errors don't leave a gap at the top.
  let usedWeight = 0;
  return weights.map((weight, index) => {
    const startAngle = (usedWeight / totalWeight) * FULL_TURN;
    usedWeight += weight;
    const endAngle = (usedWeight / totalWeight) * FULL_TURN;
    return {index, startAngle, endAngle};
  });
}

const getPoint = (angle: number, distanceFromCenter: number): Point => ({
  x: distanceFromCenter * Math.sin(angle),
  y: -distanceFromCenter * Math.cos(angle),
});

/** Returns the SVG path of a slice. Draws the rim as two arcs, because SVG can't draw a full circle as one arc. */
function createSlicePath({startAngle, endAngle}: Arc, radius: number) {
  const [start, middle, end] = [startAngle, (startAngle + endAngle) / 2, endAngle].map(angle => {
    const {x, y} = getPoint(angle, radius);
    return `${x.toFixed(3)} ${y.toFixed(3)}`;
  });
  const arcCommand = `A${radius} ${radius} 0 0 1`;
  return `M0 0L${start}${arcCommand} ${middle}${arcCommand} ${end}Z`;
}

/** Returns the largest font size at which the label fits in the slice. */
function getLabelFontSize(
  text: string,
  {startAngle, endAngle}: Arc,
  isVertical: boolean,
  {radius, scale, fontSize}: Dimensions,
) {
  const characterCount = Math.max(1, text.length);
  const availableHeight = radius - 2 * 36 * scale;
  const availableWidth = (endAngle - startAngle) * radius - 2 * 12 * scale;
  const maxFontSize = isVertical
    ? availableHeight / (LINE_HEIGHT * characterCount)
    : availableWidth / (CHARACTER_WIDTH * characterCount);
  return Math.max(0, Math.min(fontSize, maxFontSize));
}

export function makeWheel({
  segments,
  textFormatter = String,
  ...dimensions
}: Dimensions & {segments: readonly WheelSegment[]; textFormatter?: TextFormatter}): Slice[] {
  return createArcs(segments).map((arc, index) => {
    const {value = '', weight, color = '#fff', textColor = '#fff'} = segments[index]!;
    const text = textFormatter(value);
    const isVertical = weight < 1;
    const middle = (arc.startAngle + arc.endAngle) / 2;
    return {
      arc,
      path: createSlicePath(arc, dimensions.radius),
      rotation: (middle * 180) / Math.PI,
      centroid: getPoint(middle, dimensions.radius / 2),
      text,
      textOrientation: isVertical ? 'vertical' : 'horizontal',
      sliceFontSize: getLabelFontSize(text, arc, isVertical, dimensions),
      color,
      textColor,
    };
  });
}

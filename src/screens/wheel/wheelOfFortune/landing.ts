import type {Arc} from './makeWheel';

const FULL_TURN = 2 * Math.PI;

/** Minimum distance between the pointer and the borders of the winning slice, relative to the smallest slice. */
const BORDER_CLEARANCE = 1 / 6;

/** Returns the rotation, in radians, that moves a random point on the winning slice under the pointer. */
export function getLandingAngle(arcs: readonly Arc[], winner: number, random = Math.random) {
  const winningArc = arcs[winner];
  if (!winningArc) return 0;

  const smallestSize = Math.min(...arcs.map(({startAngle, endAngle}) => endAngle - startAngle));
  const clearance = smallestSize * BORDER_CLEARANCE;
  const {startAngle, endAngle} = winningArc;
  const middle = (startAngle + endAngle) / 2;
  const distanceFromMiddle = (random() * (endAngle - startAngle - 2 * clearance)) / 2;
  const direction = Math.sign(random() - 0.5);
  return FULL_TURN - (middle - distanceFromMiddle * direction);
}

/** Returns the index of the slice under the pointer, or undefined if the pointer is on a border between slices. */
export function getSliceIndex(arcs: readonly Arc[], wheelRotation: number) {
  'worklet';
  const pointerAngle = FULL_TURN - (wheelRotation % FULL_TURN);
  return arcs.find(({startAngle, endAngle}) => startAngle < pointerAngle && pointerAngle < endAngle)?.index;
}

/** Returns the rotation of a spin. Rounds `turns` up, because a partial turn would change the landing angle. */
export const getTotalRotation = (landingAngle: number, turns: number) =>
  Math.ceil(turns) * FULL_TURN + landingAngle;

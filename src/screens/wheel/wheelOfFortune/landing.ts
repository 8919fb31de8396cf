import type {Arc} from './makeWheel';

const FULL_TURN = 2 * Math.PI;

/** How near to a border the wheel may stop, as a share of its smallest slice. */
const CLEARANCE = 1 / 6;

/** How far the face must be turned to have the slice under the pointer, somewhere between its borders. */
export function getLandingAngle(arcs: readonly Arc[], winner: number, random = Math.random) {
  const landing = arcs[winner];
  if (!landing) return 0;
  const margin = Math.min(...arcs.map(({startAngle, endAngle}) => endAngle - startAngle)) * CLEARANCE;
  const {startAngle, endAngle} = landing;
  const offset = (random() * (endAngle - startAngle - 2 * margin)) / 2;
  return FULL_TURN - ((startAngle + endAngle) / 2 - offset * Math.sign(random() - 0.5));
}

/** The slice under the pointer; none on a border. */
export function getSliceIndex(arcs: readonly Arc[], angle: number) {
  'worklet';
  const pointer = FULL_TURN - (angle % FULL_TURN);
  return arcs.find(({startAngle, endAngle}) => startAngle < pointer && pointer < endAngle)?.index;
}

/** Only whole turns end where they began. */
export const getTotalRotation = (landing: number, turns: number) => Math.ceil(turns) * FULL_TURN + landing;

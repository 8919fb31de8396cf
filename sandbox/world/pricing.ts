import type {Paytable, WheelTier} from '@/services/records';

/** Average payout per dollar of entry fees. */
const payoutRate = 0.9;
const maxMultiplier = 100;
const minPicks = {default: 2, flex: 3};

/** Fraction of the combined multiplier that is paid out, by number of incorrect picks. */
const payoutShares = {default: [1], flex: [0.42, 0.19, 0.04]};

const floorToTwoDecimals = (value: number) => Math.floor(value * 100 + 1e-6) / 100;

export const calculateMultiplier = (probability: number) =>
  Math.round((payoutRate / probability) * 100) / 100;

type Options = {boost?: number};

/** Returns the multiplier for each number of correct picks, or undefined if there are too few picks. */
export function createPaytable(
  prizeType: 'default' | 'flex',
  pickMultipliers: number[],
  {boost}: Options = {},
): Paytable | undefined {
  const pickCount = pickMultipliers.length;
  if (pickCount < minPicks[prizeType]) return undefined;
  const combinedMultiplier = pickMultipliers.reduce((product, multiplier) => product * multiplier, 1);
  const highestMultiplier = Math.min(maxMultiplier, combinedMultiplier);
  // `flex` entries can have one incorrect pick, or two if there are at least five picks.
  const maxIncorrectPicks = pickCount < 5 ? 1 : 2;
  const rows = payoutShares[prizeType].slice(0, maxIncorrectPicks + 1).map((share, incorrectPicks) => ({
    multiplier: floorToTwoDecimals(highestMultiplier * share * (boost ?? 1)),
    correctAnswers: pickCount - incorrectPicks,
    eligibleAnswers: pickCount,
    ...(combinedMultiplier >= maxMultiplier && {exceededMaxMultiplier: true}),
    ...(boost && {payoutBoost: boost}),
  }));
  return Object.fromEntries(rows.map(row => [row.correctAnswers, row]));
}

/** Applies a wheel slice's boost to a paytable. Rounds down, like the labels on the app's wheel. */
export const applyWheelBoost = (table: Paytable, boost: number): Paytable =>
  Object.fromEntries(
    Object.entries(table).map(([key, row]) => [
      key,
      {...row, multiplier: Math.floor(row.multiplier * boost * 100) / 100},
    ]),
  );

export function createWheelTiers(
  pickMultipliers: number[],
  boosts: number[],
  options: Options = {},
): WheelTier[] {
  const base = createPaytable('default', pickMultipliers, options);
  if (!base) return [];
  return [...new Set(boosts)].map(boost => ({boost, prizes: applyWheelBoost(base, boost)}));
}

export const getMaxMultiplier = (table: Paytable = {}) =>
  Math.max(0, ...Object.values(table).map(({multiplier}) => multiplier));

/** Rounds down to whole cents. Uses integer math to avoid floating-point errors. */
export const calculatePayout = (fee: number, multiplier: number) =>
  Math.floor((fee * Math.round(multiplier * 100)) / 100);

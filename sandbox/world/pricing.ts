import type {Paytable, WheelTier} from '@/services/records';

/** The share of every fee that is paid out again in the long run. */
const payoutRate = 0.9;
const maximumMultiplier = 100;

const twoDecimals = (value: number) => Math.floor(value * 100 + 1e-6) / 100;

export const calculateMultiplier = (probability: number) =>
  Math.round((payoutRate / probability) * 100) / 100;

/** What one row of a table pays, as a share of all multipliers together, by how many picks may be wrong. */
const shares = {default: [1], flex: [0.42, 0.19, 0.04]};
const fewestPicks = {default: 2, flex: 3};

type Options = {boost?: number};

/** The table of a prize type for these picks; none when they are too few for it. */
export function createPaytable(
  prizeType: 'default' | 'flex',
  multipliers: number[],
  {boost}: Options = {},
): Paytable | undefined {
  const picks = multipliers.length;
  if (picks < fewestPicks[prizeType]) return undefined;
  const together = multipliers.reduce((product, multiplier) => product * multiplier, 1);
  const highest = Math.min(maximumMultiplier, together);
  // Two wrong picks are forgiven from five on.
  const rows = shares[prizeType].slice(0, picks < 5 ? 2 : 3).map((share, wrong) => ({
    multiplier: twoDecimals(highest * share * (boost ?? 1)),
    correctAnswers: picks - wrong,
    eligibleAnswers: picks,
    ...(together >= maximumMultiplier && {exceededMaxMultiplier: true}),
    ...(boost && {payoutBoost: boost}),
  }));
  return Object.fromEntries(rows.map(row => [row.correctAnswers, row]));
}

/** Cut off as the client cuts off what it writes on the slices, so that both say the same. */
export const boostTable = (table: Paytable, boost: number): Paytable =>
  Object.fromEntries(
    Object.entries(table).map(([key, row]) => [
      key,
      {...row, multiplier: Math.floor(row.multiplier * boost * 100) / 100},
    ]),
  );

export function createWheelTiers(
  multipliers: number[],
  boosts: number[],
  options: Options = {},
): WheelTier[] {
  const base = createPaytable('default', multipliers, options);
  if (!base) return [];
  return [...new Set(boosts)].map(boost => ({boost, prizes: boostTable(base, boost)}));
}

export const getMaxMultiplier = (table: Paytable = {}) =>
  Math.max(0, ...Object.values(table).map(({multiplier}) => multiplier));

/** Fees are whole cents, and a table's multipliers have two decimals: so are payouts, rounded down. */
export const calculatePayout = (fee: number, multiplier: number) =>
  Math.floor((fee * Math.round(multiplier * 100)) / 100);

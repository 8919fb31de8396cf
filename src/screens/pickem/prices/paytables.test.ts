/*
 * Checks which payout tables count as valid and how valid ones are summarized per prize type. The
 * helpers build rows for three picks from short pairs, so `[3, 6]` means that three correct picks
 * pay 6 times the fee.
 */
import type {PaytableRow} from '@/services/records';

import {isValidMultiplier, summarizePrizes} from './paytables';

type Payout = [correctAnswers: number, multiplier: number];

/** Creates paytable rows for an entry with three picks. */
const createRows = (...payouts: Payout[]): PaytableRow[] =>
  payouts.map(([correctAnswers, multiplier]) => ({correctAnswers, multiplier, eligibleAnswers: 3}));
/**
 * Keys the rows by their number of correct answers, the shape in which `summarizePrizes` takes its
 * tables.
 */
const createTable = (...payouts: Payout[]) =>
  Object.fromEntries(createRows(...payouts).map(row => [row.correctAnswers, row]));

test.each([
  ['accepts', 'pays the most for three correct picks', createRows([2, 0.5], [3, 3]), true],
  ['rejects', 'never pays more than the fee', createRows([3, 1], [2, 0.5]), false],
  ['rejects', 'pays more for two correct picks than for three', createRows([3, 2], [2, 2.5]), false],
  ['rejects', 'pays the same for two correct picks as for three', createRows([3, 2], [2, 2]), false],
  ['rejects', 'has no row for three correct picks', createRows([2, 3]), false],
  ['rejects', 'is empty', [], false],
])('isValidMultiplier %s a payout table that %s', (_result, _table, rows, isValid) => {
  expect(isValidMultiplier(rows)).toBe(isValid);
});

// In the flex table, two and three correct picks both pay 2. The top payout must be strictly
// higher, so the result is null.
test('summarizePrizes returns null only for the prize types with an invalid or missing table', () => {
  const prizes = summarizePrizes({default: createTable([3, 6]), flex: createTable([3, 2], [2, 2])});
  expect(prizes).toMatchObject({
    default: {maxMultiple: 6, exceededMaxMultiplier: false},
    flex: null,
    wheels: null,
  });
});

// The boosts 1, 1.5 and 1.2 give 4, 6 and 4.8 for three correct picks, hence a maximum of 6 and a
// minimum of 4. The best tier is in the middle, so the result depends on sorting. The rows that
// pay 0 don't lower the minimum, because it counts only all-correct rows.
test('summarizePrizes returns the highest and the lowest multiplier of the wheel', () => {
  const createTier = (boost: number) => ({boost, prizes: createTable([3, 4 * boost], [2, 0])});
  // The wheel's `payoutBoost` is taken from the first row of the default table, not from the
  // tiers.
  const {wheels} = summarizePrizes({
    default: {3: {...createTable([3, 4])[3]!, payoutBoost: 1.25}},
    wheels: [createTier(1), createTier(1.5), createTier(1.2)],
  });
  expect(wheels).toMatchObject({maxMultiple: 6, minMultiple: 4, payoutBoost: 1.25});
  expect(summarizePrizes({wheels: []}).wheels).toBeNull();
});

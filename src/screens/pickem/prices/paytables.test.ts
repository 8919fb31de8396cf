import type {PaytableRow} from '@/services/records';

import {isValidMultiplier, summarizePrizes} from './paytables';

/** Rows of an entry with three picks: how many are right, and what that pays. */
const rows = (...table: [correctAnswers: number, multiplier: number][]): PaytableRow[] =>
  table.map(([correctAnswers, multiplier]) => ({correctAnswers, multiplier, eligibleAnswers: 3}));
const table = (...given: Parameters<typeof rows>) =>
  Object.fromEntries(rows(...given).map(row => [row.correctAnswers, row]));

test.each([
  ['pays most for all', rows([2, 0.5], [3, 3]), true],
  ['pays nothing extra', rows([3, 1], [2, 0.5]), false],
  ['pays more for fewer', rows([3, 2], [2, 2.5]), false],
  ['pays the same for fewer', rows([3, 2], [2, 2]), false],
  ['has no row for all', rows([2, 3]), false],
  ['is empty', [], false],
])('a table that %s', (_, given, isValid) => {
  expect(isValidMultiplier(given)).toBe(isValid);
});

test('a senseless table leaves the other prize type alone', () => {
  const prizes = summarizePrizes({default: table([3, 6]), flex: table([3, 2], [2, 2])});
  expect(prizes).toMatchObject({
    default: {maxMultiple: 6, exceededMaxMultiplier: false},
    flex: null,
    wheels: null,
  });
});

test('a wheel promises its best slice and names its worst', () => {
  const tier = (boost: number) => ({boost, prizes: table([3, 4 * boost], [2, 0])});
  const {wheels} = summarizePrizes({
    default: {3: {...table([3, 4])[3]!, payoutBoost: 1.25}},
    wheels: [tier(1), tier(1.5), tier(1.2)],
  });
  expect(wheels).toMatchObject({maxMultiple: 6, minMultiple: 4, payoutBoost: 1.25});
  expect(summarizePrizes({wheels: []}).wheels).toBeNull();
});

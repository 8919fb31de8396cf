import {Decimal} from '@/utils/decimals';

import {cleanDollars, longestText, readFee} from './entryFee';

test.each([
  ['12.34', '12.34'],
  ['12.345', undefined],
  ['1.2.', undefined],
  ['1,50', '1.50'],
  ['1,505', undefined],
  ['1,234.50', '1234.50'],
  ['$ 20', '20'],
  ['.', '.'],
  ['', ''],
])('"%s" is typed as %p', (typed, text) => {
  expect(cleanDollars(typed)).toBe(text);
});

const range = {minEntryFee: 500, maxEntryFee: 5000};

test.each([
  ['', range, undefined, '', 'fine'],
  ['.', range, 0, '.', 'below'],
  ['2', range, 200, '2', 'below'],
  ['20', range, 2000, '20', 'fine'],
  ['75', range, 5000, '50', 'above'],
  ['0.29', {}, 29, '0.29', 'fine'],
  ['99999', {minEntryFee: 100, maxEntryFee: 0}, 9999900, '99999', 'fine'],
])('$%s within %p', (typed, limits, cents, text, verdict) => {
  const {fee, ...reading} = readFee(typed, limits);
  expect(fee?.toNumber()).toBe(cents);
  expect(reading).toEqual({text, exceedsMax: verdict === 'above', isBelowMin: verdict === 'below'});
});

test.each([
  [100, 3],
  [1000, 4],
  [5000, 5],
  [10000, 5],
  [100000, 6],
  [0, undefined],
])('below a maximum of %d cents the text has up to %p characters', (maximum, length) => {
  expect(longestText('1', new Decimal(1), maximum)).toBe(length);
});

test('nothing more can be typed after two decimals, nor at the maximum', () => {
  expect(longestText('0.99', new Decimal(99), 100000)).toBe(4);
  expect(longestText('50', new Decimal(5000), 5000)).toBe(2);
});

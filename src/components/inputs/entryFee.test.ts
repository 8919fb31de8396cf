import {getMaxFeeLength, parseEntryFee} from './entryFee';

const range = {minEntryFee: 500, maxEntryFee: 5000};

test.each([
  ['', range, undefined, '', 'fine'],
  ['.', range, 0, '.', 'below'],
  ['2', range, 200, '2', 'below'],
  ['20', range, 2000, '20', 'fine'],
  ['50.00', range, 5000, '50', 'fine'],
  ['75', range, 5000, '50', 'above'],
  ['0.29', {}, 29, '0.29', 'fine'],
  ['99999', {minEntryFee: 100, maxEntryFee: 0}, 9999900, '99999', 'fine'],
])('$%s within %p', (typed, limits, cents, text, verdict) => {
  const {fee, ...reading} = parseEntryFee(typed, limits);
  expect(fee?.toNumber()).toBe(cents);
  expect(reading).toEqual({text, exceedsMax: verdict === 'above', isBelowMin: verdict === 'below'});
});

test.each([
  [100, 3],
  [1000, 4],
  [5000, 5],
  [10000, 5],
  [100000, 6],
  [0, Infinity],
])('below a maximum of %d cents the text has up to %p characters', (maximum, length) => {
  expect(getMaxFeeLength(maximum)).toBe(length);
});

/*
 * Checks the fee parser and the field's length limit with tables of cases. Typed dollars are text,
 * while ranges and fees are in cents.
 */
import {Decimal} from '@/utils/decimals';

import {getMaxFeeLength, parseEntryFee} from './entryFee';

const feeRange = {minEntryFee: 500, maxEntryFee: 5000};

// A fee equal to the maximum is valid but takes the maximum's text, so "50.00" becomes "50". A
// maximum of 0 turns off both limits.
test.each([
  ['', feeRange, undefined, '', 'valid'],
  ['.', feeRange, 0, '.', 'below the minimum'],
  ['2', feeRange, 200, '2', 'below the minimum'],
  ['20', feeRange, 2000, '20', 'valid'],
  ['50.00', feeRange, 5000, '50', 'valid'],
  ['75', feeRange, 5000, '50', 'above the maximum'],
  ['0.29', {}, 29, '0.29', 'valid'],
  ['99999', {minEntryFee: 100, maxEntryFee: 0}, 9999900, '99999', 'valid'],
])(
  'parseEntryFee("%s", %j) returns a fee of %s cents, the text "%s", and the status "%s"',
  (dollars, range, cents, text, status) => {
    expect(parseEntryFee(dollars, range)).toEqual({
      fee: cents === undefined ? undefined : new Decimal(cents),
      text,
      exceedsMax: status === 'above the maximum',
      isBelowMin: status === 'below the minimum',
    });
  },
);

// For $50, log10 rounds up to 2, plus 3 for the point and cents. For $10 it's exactly 1, so 4
// characters, enough for "9.99" and "10".
test.each([
  [100, 3],
  [1000, 4],
  [5000, 5],
  [10000, 5],
  [100000, 6],
  [0, Infinity],
])('getMaxFeeLength(%d cents) returns %p characters', (maximum, length) => {
  expect(getMaxFeeLength(maximum)).toBe(length);
});

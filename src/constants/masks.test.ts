/*
 * Tests masks by rendering them as text, where "#" is a digit slot and "." is a decimal point
 * slot, so that expected masks read like formatted amounts.
 */
import {Masks, type MaskElement} from './masks';

const maskToString = (mask: readonly MaskElement[]) =>
  mask
    .map(element => {
      if (typeof element === 'string') return element;
      // A slot is either a digit or a decimal point, so one comparison is enough.
      return element.slot === 'digit' ? '#' : '.';
    })
    .join('');

test('the mask for phone numbers is (###) ###-####', () => {
  expect(maskToString(Masks.PHONE)).toBe('(###) ###-####');
});

// The edge cases: "12." gets a decimal slot but no cents slots, ".5" has no dollar slots, and
// "1234.567" is capped at two decimals. Whole-dollar masks drop the decimals.
test.each([
  ['', '', ''],
  ['999', '$ ###', '$ ###'],
  ['1000', '$ #,###', '$ #,###'],
  ['$ 1,234,567', '$ #,###,###', '$ #,###,###'],
  ['12.', '$ ##', '$ ##.'],
  ['.5', '$ ', '$ .#'],
  ['1234.567', '$ #,###', '$ #,###.##'],
])('the mask for the amount %j is %j for whole dollars, and %j with cents', (text, dollars, cents) => {
  expect(maskToString(Masks.CURRENCY_DOLLARS(text))).toBe(dollars);
  expect(maskToString(Masks.CURRENCY_CENTS(text))).toBe(cents);
});

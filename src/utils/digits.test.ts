/*
 * Tests number formatting with device formats supplied by a mock, and digit conversion against the
 * numbering systems that `Intl` supports.
 */
import {formatCount, toLatinDigits} from './digits';

test.each([
  ['١٬٢٣٤', '1,234'],
  ['۱٬۲۳۴', '1,234'],
  ['1.234', '1.234'],
])('formatCount converts a number from the format of the device (%s) to %s', (deviceFormat, text) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(deviceFormat);
  expect(formatCount(1234)).toBe(text);
});

test('toLatinDigits converts the digits of all scripts', () => {
  // Excludes Chinese numerals, which are words instead of digits.
  const scripts = Intl.supportedValuesOf('numberingSystem').filter(name => name !== 'hanidec');
  // This number contains all ten digits, and without grouping no separators can interfere.
  const numbers = scripts.map(numberingSystem =>
    new Intl.NumberFormat('en', {numberingSystem, useGrouping: false}).format(9876543210),
  );
  // Fails if the engine falls back to Latin digits for most systems, which would make the next
  // check pass without testing anything.
  expect(new Set(numbers).size).toBeGreaterThan(50);
  expect(numbers.map(toLatinDigits)).toEqual(numbers.map(() => '9876543210'));
});

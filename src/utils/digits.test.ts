import {formatCount, toLatinDigits} from './digits';

test.each([
  ['١٬٢٣٤', '1,234'],
  ['۱٬۲۳۴', '1,234'],
  ['1.234', '1.234'],
])('a count that the phone writes as %s reads %s', (own, text) => {
  jest.spyOn(Number.prototype, 'toLocaleString').mockReturnValue(own);
  expect(formatCount(1234)).toBe(text);
});

test('the digits of every script are read', () => {
  // Chinese numerals are words.
  const scripts = Intl.supportedValuesOf('numberingSystem').filter(name => name !== 'hanidec');
  const written = scripts.map(numberingSystem =>
    new Intl.NumberFormat('en', {numberingSystem, useGrouping: false}).format(9876543210),
  );
  expect(new Set(written).size).toBeGreaterThan(50);
  expect(written.map(toLatinDigits)).toEqual(written.map(() => '9876543210'));
});

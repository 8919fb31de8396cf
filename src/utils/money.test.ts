import {toDecimal} from './decimals';
import {centsToDollars, formatCurrency, formatNumber, multiplyPayout} from './money';
import type {MoneyOptions} from './money';

const whole = {truncateDecimals: true};

test.each<[MoneyOptions['value'], Omit<MoneyOptions, 'value'>, string]>([
  [123456, {}, '$1,234.56'],
  [0, {}, '$0.00'],
  [0, whole, '$0'],
  [1200, whole, '$12'],
  [1250, whole, '$12.50'],
  [-500, {}, '$-5.00'],
  [-0.4, {}, '$0.00'],
  [100.5, {}, '$1.01'],
  ['100000000000000000000001', {}, '$1,000,000,000,000,000,000,000.01'],
  [toDecimal(1999), {showDecimals: false}, '$20'],
  [19.999, {isCents: false, showDollarSign: false}, '20.00'],
  [150000, {truncate: 'k'}, '$1.5k'],
  [100000, {truncate: 'k'}, '$1k'],
  [99999, {truncate: 'k'}, '$999.99'],
  [99999900, {truncate: 'k'}, '$1,000.0k'],
  [125000000, {truncate: 'm'}, '$1.3 mill'],
  [150000, {truncate: 'm'}, '$1.5k'],
  [99999, {truncate: 'm'}, '$999.99'],
  [undefined, {}, '$--'],
  [null, {showDollarSign: false}, '--'],
  ['', {}, '$--'],
  ['  ', {}, '$--'],
  ['ten', {}, '$--'],
])('%s cents with %j read %s', (value, options, text) => {
  expect(formatCurrency({value, ...options})).toBe(text);
});

test('numbers are rounded by their decimal text and grouped before the point only', () => {
  expect(formatNumber({value: 1.005})).toBe('1.01');
  expect(formatNumber({value: -1234567.1234567, decimalPlaces: 7})).toBe('-1,234,567.1234567');
  expect(formatNumber({value: 999.5, decimalPlaces: 0})).toBe('1,000');
});

test.each([
  [3.3, 1000, 3300],
  [1.5, 999, 1498],
  [1.99, 1, 1],
  [1.1, 110, 121],
])('%d times a fee of %d cents pays %d, never more', (multiplier, fee, payout) => {
  expect(multiplyPayout(multiplier, toDecimal(fee)).toNumber()).toBe(payout);
});

test.each([
  [1005, 10.05],
  [1, 0.01],
  [0.5, 0.01],
  ['1250', 12.5],
])('%s cents are %d dollars', (cents, dollars) => {
  expect(centsToDollars(cents)).toBe(dollars);
});

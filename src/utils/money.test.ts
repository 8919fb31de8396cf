import {toDecimal} from './decimals';
import {centsToDollars, formatCurrency, formatNumber, multiplyPayout} from './money';
import type {MoneyOptions} from './money';

const omitZeroCents = {truncateDecimals: true};

test.each<[MoneyOptions['value'], Omit<MoneyOptions, 'value'>, string]>([
  [123456, {}, '$1,234.56'],
  [0, {}, '$0.00'],
  [0, omitZeroCents, '$0'],
  [1200, omitZeroCents, '$12'],
  [1250, omitZeroCents, '$12.50'],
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
])('formatCurrency formats the value %s with the options %j as %s', (value, options, text) => {
  expect(formatCurrency({value, ...options})).toBe(text);
});

test('formatNumber rounds exactly, and groups only the digits before the decimal point', () => {
  expect(formatNumber({value: 1.005})).toBe('1.01');
  expect(formatNumber({value: -1234567.1234567, decimalPlaces: 7})).toBe('-1,234,567.1234567');
  expect(formatNumber({value: 999.5, decimalPlaces: 0})).toBe('1,000');
});

test.each([
  [3.3, 1000, 3300],
  [1.5, 999, 1498],
  [1.99, 1, 1],
  [1.1, 110, 121],
])(
  'multiplyPayout with the multiplier %d and a fee of %d cents returns %d cents, rounded down',
  (multiplier, fee, payout) => {
    expect(multiplyPayout(multiplier, toDecimal(fee)).toNumber()).toBe(payout);
  },
);

test.each([
  [1005, 10.05],
  [1, 0.01],
  [0.5, 0.01],
  ['1250', 12.5],
])('centsToDollars converts %s cents to %d dollars', (cents, dollars) => {
  expect(centsToDollars(cents)).toBe(dollars);
});

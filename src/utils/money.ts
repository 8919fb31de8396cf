import {toDecimal} from './decimals';
import type {Decimal, DecimalInput} from './decimals';

/** 1234.5 as "1,234.50". */
export function formatNumber({value, decimalPlaces = 2}: {value: DecimalInput; decimalPlaces?: number}) {
  const rounded = toDecimal(value).toDecimalPlaces(decimalPlaces).toFixed(decimalPlaces);
  const [whole = '', decimals] = rounded.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return decimals ? `${grouped}.${decimals}` : grouped;
}

export type MoneyOptions = {
  value: DecimalInput;
  isCents?: boolean;
  showDecimals?: boolean;
  showDollarSign?: boolean;
  /** Drops the decimals of whole amounts. */
  truncateDecimals?: boolean;
  /** Shortens thousands or millions. */
  truncate?: 'k' | 'm';
};

const SHORT_FORMS = [
  {from: 1_000_000, suffix: ' mill', for: ['m']},
  {from: 1000, suffix: 'k', for: ['k', 'm']},
];

/** Stands in texts for an amount that nobody has told us: it reads "$--". */
export const UNKNOWN_AMOUNT = '--';

export function formatCurrency({
  value,
  isCents = true,
  showDecimals = true,
  showDollarSign = true,
  truncateDecimals = false,
  truncate,
}: MoneyOptions) {
  const sign = showDollarSign ? '$' : '';
  const amount = toDecimal(value).div(isCents ? 100 : 1);
  if (amount.isNaN()) return `${sign}${UNKNOWN_AMOUNT}`;

  const short = SHORT_FORMS.find(form => truncate && form.for.includes(truncate) && amount.gte(form.from));
  if (short) {
    const shortened = amount.div(short.from);
    const decimalPlaces = shortened.isInteger() ? 0 : 1;
    return `${sign}${formatNumber({value: shortened, decimalPlaces})}${short.suffix}`;
  }

  const decimalPlaces = !showDecimals || (truncateDecimals && amount.isInteger()) ? 0 : 2;
  return `${sign}${formatNumber({value: amount, decimalPlaces})}`;
}

/** Dollars as a plain number, for reports to others; amounts on screen go through `formatCurrency`. */
export const centsToDollars = (cents: DecimalInput) =>
  toDecimal(cents).div(100).toDecimalPlaces(2).toNumber();

/** What an entry fee in cents pays: whole cents, never rounded up. */
export const multiplyPayout = (multiplier: DecimalInput, fee: DecimalInput): Decimal =>
  toDecimal(fee).times(toDecimal(multiplier)).trunc();

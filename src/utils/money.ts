import {toDecimal} from './decimals';
import type {Decimal, DecimalInput} from './decimals';

/** Formats 1234.5 as "1,234.50". */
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
  /** Omits the decimals of whole dollar amounts. */
  truncateDecimals?: boolean;
  /** Abbreviates thousands ("k"), or thousands and millions ("m"). */
  truncate?: 'k' | 'm';
};

const ABBREVIATIONS = [
  {minAmount: 1_000_000, suffix: ' mill', truncateOptions: ['m']},
  {minAmount: 1000, suffix: 'k', truncateOptions: ['k', 'm']},
];

/** Placeholder for amounts that the server hasn't sent, usually shown as "$--". */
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

  const abbreviation = ABBREVIATIONS.find(
    ({minAmount, truncateOptions}) => truncate && truncateOptions.includes(truncate) && amount.gte(minAmount),
  );
  if (abbreviation) {
    const abbreviated = amount.div(abbreviation.minAmount);
    const decimalPlaces = abbreviated.isInteger() ? 0 : 1;
    return `${sign}${formatNumber({value: abbreviated, decimalPlaces})}${abbreviation.suffix}`;
  }

  const omitsDecimals = !showDecimals || (truncateDecimals && amount.isInteger());
  return `${sign}${formatNumber({value: amount, decimalPlaces: omitsDecimals ? 0 : 2})}`;
}

/** Returns a number for analytics and other services. Use `formatCurrency` for amounts on screens. */
export const centsToDollars = (cents: DecimalInput) =>
  toDecimal(cents).div(100).toDecimalPlaces(2).toNumber();

/** Returns the payout for an entry fee in cents, rounded down to whole cents. */
export const multiplyPayout = (multiplier: DecimalInput, fee: DecimalInput): Decimal =>
  toDecimal(fee).times(toDecimal(multiplier)).trunc();

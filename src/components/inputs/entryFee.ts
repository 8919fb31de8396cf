import {Decimal} from '@/utils/decimals';

export const toDollars = (cents: Decimal | number) => new Decimal(cents).div(100).toString();

/** Allowed fees, in cents. */
export type FeeRange = {minEntryFee?: Decimal | number; maxEntryFee?: Decimal | number};

type ParsedFee = {
  /** Dollars to show in the field. */
  text: string;
  /** In cents. Undefined for an empty field. */
  fee?: Decimal;
  exceedsMax: boolean;
  isBelowMin: boolean;
};

/** Converts dollars to a fee in cents, capped at the maximum. */
export function parseEntryFee(dollars: string, {minEntryFee, maxEntryFee}: FeeRange): ParsedFee {
  const fee = dollars ? new Decimal(dollars === '.' ? 0 : dollars).times(100) : undefined;
  const parsedFee = {text: dollars, fee, exceedsMax: false, isBelowMin: false};
  if (!fee || !Number(minEntryFee) || !Number(maxEntryFee)) return parsedFee;
  if (fee.gte(maxEntryFee!)) {
    return {
      text: toDollars(maxEntryFee!),
      fee: new Decimal(maxEntryFee!),
      exceedsMax: fee.gt(maxEntryFee!),
      isBelowMin: false,
    };
  }
  return {...parsedFee, isBelowMin: fee.lt(minEntryFee!)};
}

/** Returns how many characters the field accepts, including the decimal point and cents. */
export const getMaxFeeLength = (maxEntryFee?: Decimal | number) =>
  Number(maxEntryFee) ? Decimal.log10(new Decimal(maxEntryFee!).div(100)).ceil().toNumber() + 3 : Infinity;

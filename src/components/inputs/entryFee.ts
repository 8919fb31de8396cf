import {Decimal} from '@/utils/decimals';

export const toDollars = (cents: Decimal | number) => new Decimal(cents).div(100).toString();

/** In cents. */
export type FeeRange = {minEntryFee?: Decimal | number; maxEntryFee?: Decimal | number};

export type ParsedFee = {
  text: string;
  /** In cents. */
  fee?: Decimal;
  exceedsMax: boolean;
  isBelowMin: boolean;
};

/** What a clean text means: too much becomes the maximum, too little stays to be corrected. */
export function parseEntryFee(text: string, {minEntryFee, maxEntryFee}: FeeRange): ParsedFee {
  const fee = text ? new Decimal(text === '.' ? 0 : text).times(100) : undefined;
  const reading = {text, fee, exceedsMax: false, isBelowMin: false};
  if (!fee || !Number(minEntryFee) || !Number(maxEntryFee)) return reading;
  if (fee.gte(maxEntryFee!)) {
    const exceedsMax = fee.gt(maxEntryFee!);
    return {...reading, text: toDollars(maxEntryFee!), fee: new Decimal(maxEntryFee!), exceedsMax};
  }
  return {...reading, isBelowMin: fee.lt(minEntryFee!)};
}

/** How many characters an amount below the maximum may have. */
export const getMaxFeeLength = (maxEntryFee?: Decimal | number) =>
  Number(maxEntryFee) ? Decimal.log10(new Decimal(maxEntryFee!).div(100)).ceil().toNumber() + 3 : Infinity;

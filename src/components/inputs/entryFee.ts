import {Decimal} from '@/utils/decimals';

/** A typed dollar amount in its plain form, "1,50" and "$1.50" alike; nothing when the field must refuse it. */
export function cleanDollars(typed: string) {
  // A single comma is some keyboards' decimal point. Others only group the digits.
  const isPoint = !typed.includes('.') && typed.split(',').length === 2;
  const text = (isPoint ? typed.replace(',', '.') : typed).replace(/[^\d.]/g, '');
  return /^\d*\.?\d{0,2}$/.test(text) ? text : undefined;
}

export const dollarsOf = (cents: Decimal | number) => new Decimal(cents).div(100).toString();

/** In cents. */
export type FeeRange = {minEntryFee?: Decimal | number; maxEntryFee?: Decimal | number};

export type FeeReading = {
  text: string;
  /** In cents. */
  fee?: Decimal;
  exceedsMax: boolean;
  isBelowMin: boolean;
};

/** What a clean text means: too much becomes the maximum, too little stays to be corrected. */
export function readFee(text: string, {minEntryFee, maxEntryFee}: FeeRange): FeeReading {
  const fee = text ? new Decimal(text === '.' ? 0 : text).times(100) : undefined;
  const reading = {text, fee, exceedsMax: false, isBelowMin: false};
  if (!fee || !Number(minEntryFee) || !Number(maxEntryFee)) return reading;
  if (fee.gt(maxEntryFee!)) {
    return {...reading, text: dollarsOf(maxEntryFee!), fee: new Decimal(maxEntryFee!), exceedsMax: true};
  }
  return {...reading, isBelowMin: fee.lt(minEntryFee!)};
}

/** How long the text may grow; without a limit, as long as it likes. */
export function longestText(text: string, fee?: Decimal, maxEntryFee?: Decimal | number) {
  if (/\.\d\d$/.test(text)) return text.length;
  if (!Number(maxEntryFee)) return undefined;
  if (fee?.eq(maxEntryFee!)) return text.length;
  return Decimal.log10(new Decimal(maxEntryFee!).div(100)).ceil().toNumber() + 3;
}

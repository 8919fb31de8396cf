import type {Decimal} from '@/utils';

/** In cents. Used if the backend doesn't send a minimum. */
export const MIN_FEE = 1;

/** In cents. Without a maximum, no fee is allowed. */
type Limits = {minEntryFee: number; maxEntryFee?: number};

export function isFeeAllowed(fee: Decimal | undefined, limits: Limits) {
  if (!fee?.gt(0)) return false;
  return !isBelowMin(fee, limits) && !isAboveMax(fee, limits);
}

export const isBelowMin = (fee: Decimal | undefined, {minEntryFee}: Limits) => Boolean(fee?.lt(minEntryFee));

export const isAboveMax = (fee: Decimal | undefined, {maxEntryFee = 0}: Limits) =>
  Boolean(fee?.gt(maxEntryFee));

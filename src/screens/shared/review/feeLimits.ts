import type {Decimal} from '@/utils';

/** In cents. Used if the backend doesn't send a minimum. */
export const MIN_FEE = 1;

/** In cents. Without a maximum, no fee is allowed. */
type Limits = {minEntryFee: number; maxEntryFee?: number};

/** Returns false if there is no maximum, or if it's lower than the minimum. */
export const isAnyFeeAllowed = ({minEntryFee, maxEntryFee = 0}: Limits) =>
  maxEntryFee > 0 && maxEntryFee >= minEntryFee;

export const isFeeAllowed = (fee: Decimal | undefined, {minEntryFee, maxEntryFee = 0}: Limits) =>
  Boolean(fee?.gt(0) && fee.gte(minEntryFee) && fee.lte(maxEntryFee));

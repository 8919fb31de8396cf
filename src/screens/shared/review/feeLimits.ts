import type {Decimal} from '@/utils';

/** In cents, where the backend names no minimum. */
export const MIN_FEE = 1;

/** In cents. Without a maximum nothing may be played for. */
type Limits = {minEntryFee: number; maxEntryFee?: number};

/** Whether so much may be paid. Where nothing may, `PricesFailure` says so in place of the choice. */
export const isFeeAllowed = (fee: Decimal | undefined, {minEntryFee, maxEntryFee = 0}: Limits) =>
  Boolean(fee?.gt(0) && fee.gte(minEntryFee) && fee.lte(maxEntryFee));

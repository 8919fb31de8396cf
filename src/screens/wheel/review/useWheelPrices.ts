import {useGetMultiLineMultipliers} from '@/screens/pickem/prices/useGetMultiLineMultipliers';
import {isAnyFeeAllowed} from '@/screens/shared/review/feeLimits';
import {selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {useIsSlow} from '@/utils';

import type {useWheelFee} from './useWheelFee';

type PriceStatus =
  /** The prices or the fee limits aren't loaded yet. */
  | 'loading'
  /** The player can choose a fee and pay. */
  | 'ready'
  /** No entry fee is allowed for these picks. */
  | 'noFeeAllowed'
  /** The prices failed to load or are taking too long. */
  | 'failed';

type Options = {
  scope: ContestScope;
  feeChoice: ReturnType<typeof useWheelFee>;
  /** Whether there are enough picks to load prices. */
  hasEnoughPicks: boolean;
};

/**
 * Returns the prices for a spin from the store. The bottom bar of the pick screen loads them, so call `refetchPrices`
 * only to retry.
 */
export function useWheelPrices({scope, feeChoice, hasEnoughPicks}: Options) {
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const {multipliers, rawMultipliers, isLoading, refetchPrices} = useGetMultiLineMultipliers({
    ...scope,
    isSecondary: true,
  });
  const hasPrices = Boolean(rawMultipliers && multipliers?.wheels);
  const isReady = hasPrices && isAnyFeeAllowed(feeChoice);
  const isSlow = useIsSlow(hasEnoughPicks && !isReady && !isLoading);

  const getStatus = (): PriceStatus => {
    if (quoteState === 'failed') return 'failed';
    if (isReady) return 'ready';
    if (hasPrices && feeChoice.hasNoAllowedFee) return 'noFeeAllowed';
    return isSlow ? 'failed' : 'loading';
  };
  return {
    status: getStatus(),
    prizeData: multipliers?.wheels,
    prizesPerGroup: rawMultipliers,
    /** Whether `refetchPrices` is running. */
    isRefetching: isLoading,
    refetchPrices,
  };
}

import {MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useFeeChoice} from '@/screens/shared/review/useFeeChoice';
import {useConfigService} from '@/services';
import {selectMultiLinePrizeProperties, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

import {getFeeOptions, parseProposedFees} from './fees';

const usualFees = [100, 500, 1000, 2000, 5000];

/** The fee that is being chosen. Other limits make another offer, of which nothing is chosen yet. */
export function useWheelFee(scope: ContestScope) {
  const configService = useConfigService();
  const {maxEntryFee, ...contest} = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const minEntryFee = contest.minEntryFee || MIN_FEE;
  const proposed = parseProposedFees(
    configService.getValue<unknown>('defaults.wheels.defaultEntryFees', usualFees),
  );
  const {chips, preset, isFixed} = getFeeOptions(proposed, minEntryFee, maxEntryFee);

  const limits = [minEntryFee, maxEntryFee].join();
  const choice = useFeeChoice({
    scope,
    offerKey: limits,
    minEntryFee,
    maxEntryFee,
    initialFee: preset,
    isTyping: isFixed,
  });
  const {fee} = choice;

  return {
    ...choice,
    minEntryFee,
    maxEntryFee,
    chips,
    isFixed,
    /** Typed, and none of the amounts that are proposed. */
    isCustomFee: Boolean(fee) && !proposed.some(amount => fee?.eq(amount)),
  };
}

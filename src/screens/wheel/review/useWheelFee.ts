/*
 * Combines the configured fees with the limits of the current picks into fee chips and an initial
 * fee, then hands both to the shared fee choice. Its result is passed on together with the limits
 * and chips.
 */
import {MIN_FEE} from '@/screens/shared/review/feeLimits';
import {useFeeChoice} from '@/screens/shared/review/useFeeChoice';
import {useConfigService} from '@/services';
import {selectMultiLinePrizeProperties, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

import {getFeeOptions, parseConfiguredFees} from './fees';

/** In cents. */
const defaultFees = [100, 500, 1000, 2000, 5000];

/** Manages the entry fee on the review screen. */
export function useWheelFee(scope: ContestScope) {
  const configService = useConfigService();
  const prizeProperties = useReduxSelector(selectMultiLinePrizeProperties(scope));
  const {maxEntryFee} = prizeProperties;
  // `||` also replaces a minimum of 0, not only a missing one.
  const minEntryFee = prizeProperties.minEntryFee || MIN_FEE;
  const configuredFees = parseConfiguredFees(
    configService.getValue<unknown>('defaults.wheels.defaultEntryFees', defaultFees),
  );
  const {chips, initialFee} = getFeeOptions(configuredFees, minEntryFee, maxEntryFee);

  // The key joins both limits, such as "100,2000", so it changes whenever either limit does.
  // Without chips, the player has to type a fee.
  const feeChoice = useFeeChoice({
    scope,
    offerKey: [minEntryFee, maxEntryFee].join(),
    minEntryFee,
    maxEntryFee,
    initialFee,
    isTyping: !chips.length,
  });
  const {fee} = feeChoice;

  return {
    ...feeChoice,
    minEntryFee,
    maxEntryFee,
    chips,
    isCustomFee: Boolean(fee) && !configuredFees.some(amount => fee?.eq(amount)),
  };
}

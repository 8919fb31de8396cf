import {selectIsEntryPaymentPending, selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

import type {FeeOffer} from './feeChoice';
import {isAnyFeeAllowed, isFeeAllowed} from './feeLimits';
import {useStoredFeeChoice} from './useStoredFeeChoice';

type Options = Omit<FeeOffer, 'isTyping'> & {
  scope: ContestScope;
  /** Whether to start with the text field instead of the suggested fees. */
  isTyping?: boolean;
};

/**
 * Holds the entry fee that the player chooses, and checks it against the current limits. A new offer resets the fee,
 * unless the player is typing it or chose it while the new offer was loading.
 */
export function useFeeChoice({scope, isTyping = true, ...options}: Options) {
  const offer: FeeOffer = {...options, isTyping};
  const {minEntryFee, maxEntryFee} = offer;
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const isOfferCurrent = quoteState === 'current';
  const haveOnlyOddsChanged = quoteState === 'moving';
  const areLimitsCurrent = isOfferCurrent || haveOnlyOddsChanged;
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));

  const {choice, setTyping, chooseFee, inputCallbacks} = useStoredFeeChoice({
    offer,
    isOfferCurrent,
    isPaying,
  });
  const {fee} = choice;
  const isAboveMax = choice.hasTypedAboveMax || Boolean(fee?.gt(maxEntryFee));
  const isBelowMin = Boolean(fee?.lt(minEntryFee));
  const canShowErrors = areLimitsCurrent && !isPaying;
  // Omits outdated limits so that the text field accepts any amount until the new limits load.
  const inputLimits = areLimitsCurrent ? {minEntryFee, maxEntryFee} : undefined;

  return {
    fee,
    isTyping: choice.isTyping,
    resetCount: choice.resetCount,
    isPaying,
    areLimitsCurrent,
    mustChooseAgain: areLimitsCurrent && choice.mustChooseAgain,
    hasNoAllowedFee: areLimitsCurrent && !isAnyFeeAllowed(offer),
    exceededMax: canShowErrors && isAboveMax,
    belowMin: canShowErrors && isBelowMin,
    isAllowed: isFeeAllowed(fee, offer),
    setTyping,
    chooseFee,
    /** Props for `EntryFeeInput`. */
    inputProps: {
      ...inputLimits,
      entryFee: fee,
      ...inputCallbacks,
    },
  };
}

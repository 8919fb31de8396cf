import {useState} from 'react';

import {selectIsEntryPaymentPending, selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

import {applyNewOffer, createFeeChoice, type FeeChoice, type FeeOffer} from './feeChoice';
import {isFeeAllowed} from './feeLimits';

type Options = Omit<FeeOffer, 'isTyping'> & {
  scope: ContestScope;
  /** Whether the player starts with the text field instead of the suggested fees. */
  isTyping?: boolean;
};

/**
 * Holds the entry fee that the player chooses. A new offer resets the fee, unless the player is typing it or
 * chose it while the new offer was loading.
 */
export function useFeeChoice({scope, isTyping = true, ...options}: Options) {
  const offer: FeeOffer = {...options, isTyping};
  const {offerKey, minEntryFee, maxEntryFee} = offer;
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const isQuoteCurrent = quoteState === 'current';
  /** `moving` means that only the odds are changing, so the limits are still valid. */
  const areLimitsCurrent = isQuoteCurrent || quoteState === 'moving';
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));

  const [choice, setChoice] = useState(() => createFeeChoice(offer));

  // Handles a new offer during rendering, because an effect would briefly show the old fee with the new offer.
  const hasNewOffer = choice.offerKey !== offerKey && !isPaying;
  if (hasNewOffer) {
    setChoice(applyNewOffer(choice, offer));
  } else if (choice.wasChosenDuringUpdate && isQuoteCurrent) {
    setChoice({...choice, wasChosenDuringUpdate: false});
  }

  const updateChoice = (changes: Partial<FeeChoice>) =>
    setChoice(latest => (latest.offerKey === offerKey ? {...latest, ...changes} : latest));

  const {fee} = choice;
  const canValidate = areLimitsCurrent && !isPaying;
  const isAboveMax = choice.exceededMax || Boolean(fee?.gt(maxEntryFee));
  const isBelowMin = Boolean(fee?.lt(minEntryFee));
  return {
    fee,
    isTyping: choice.isTyping,
    resetCount: choice.resetCount,
    isPaying,
    areLimitsCurrent,
    mustChooseAgain: areLimitsCurrent && choice.mustChooseAgain,
    /** Whether the current limits allow no fee at all. */
    isNoFeeAllowed: areLimitsCurrent && !maxEntryFee,
    exceededMax: canValidate && isAboveMax,
    belowMin: canValidate && isBelowMin,
    isAllowed: isFeeAllowed(fee, offer),
    setTyping: (isTyping: boolean) => updateChoice({isTyping, isEditing: false}),
    /** Selects a suggested fee in cents. */
    chooseFee: (cents: number) =>
      updateChoice({
        fee: new Decimal(cents),
        isTyping: false,
        isEditing: false,
        exceededMax: false,
        wasChosenDuringUpdate: !isQuoteCurrent,
        mustChooseAgain: false,
      }),
    /** Props for `EntryFeeInput`. */
    inputProps: {
      // Omits outdated limits, so that the field accepts every amount in the meantime.
      ...(areLimitsCurrent && {minEntryFee, maxEntryFee}),
      entryFee: fee,
      setEntryFee: (fee?: Decimal) =>
        updateChoice({fee, isEditing: true, wasChosenDuringUpdate: !isQuoteCurrent, mustChooseAgain: false}),
      setExceededMax: (exceededMax: boolean) => updateChoice({exceededMax}),
      onBlur: () => setChoice(latest => ({...latest, isEditing: false})),
    },
  };
}

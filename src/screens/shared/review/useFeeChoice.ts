import {useState} from 'react';

import {selectIsEntryPaymentPending, selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

import {applyNewOffer, createFeeChoice, type FeeChoice, type FeeOffer} from './feeChoice';
import {isFeeAllowed} from './feeLimits';

/** Stores the player's choice, and updates it when a new offer or current prices arrive. */
function useStoredChoice(offer: FeeOffer, isQuoteCurrent: boolean, isPaying: boolean) {
  const [choice, setChoice] = useState(() => createFeeChoice(offer));

  // Handles a new offer during rendering, because an effect would briefly show the old fee with the new offer.
  const hasNewOffer = choice.offerKey !== offer.offerKey && !isPaying;
  if (hasNewOffer) {
    setChoice(applyNewOffer(choice, offer));
  } else if (choice.wasChosenDuringUpdate && isQuoteCurrent) {
    setChoice({...choice, wasChosenDuringUpdate: false});
  }

  /** Ignores changes that were made for an earlier offer. */
  const updateChoice = (changes: Partial<FeeChoice>) =>
    setChoice(latest => (latest.offerKey === offer.offerKey ? {...latest, ...changes} : latest));
  const updateFee = (fee: Decimal | undefined, changes: Partial<FeeChoice>) =>
    updateChoice({...changes, fee, wasChosenDuringUpdate: !isQuoteCurrent, mustChooseAgain: false});
  const stopEditing = () => setChoice(latest => ({...latest, isEditing: false}));
  return {choice, updateChoice, updateFee, stopEditing};
}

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
  const {minEntryFee, maxEntryFee} = offer;
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const isQuoteCurrent = quoteState === 'current';
  const haveOnlyOddsChanged = quoteState === 'moving';
  const areLimitsCurrent = isQuoteCurrent || haveOnlyOddsChanged;
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));

  const {choice, updateChoice, updateFee, stopEditing} = useStoredChoice(offer, isQuoteCurrent, isPaying);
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
    hasNoAllowedFee: areLimitsCurrent && !maxEntryFee,
    exceededMax: canValidate && isAboveMax,
    belowMin: canValidate && isBelowMin,
    isAllowed: isFeeAllowed(fee, offer),
    setTyping: (isTyping: boolean) => updateChoice({isTyping, isEditing: false}),
    /** Selects a suggested fee in cents. */
    chooseFee: (cents: number) =>
      updateFee(new Decimal(cents), {isTyping: false, isEditing: false, exceededMax: false}),
    /** Props for `EntryFeeInput`. */
    inputProps: {
      // Omits outdated limits, so that the field accepts every amount until the new limits load.
      ...(areLimitsCurrent && {minEntryFee, maxEntryFee}),
      entryFee: fee,
      setEntryFee: (newFee?: Decimal) => updateFee(newFee, {isEditing: true}),
      setExceededMax: (exceededMax: boolean) => updateChoice({exceededMax}),
      onBlur: stopEditing,
    },
  };
}

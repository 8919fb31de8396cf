import {useState} from 'react';

import {selectIsEntryPaymentPending, selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

import {isFeeAllowed} from './feeLimits';

type Options = {
  scope: ContestScope;
  /** Identifies the offer, which consists of the fee limits and payouts. A new offer resets the choice. */
  offerKey: string;
  minEntryFee: number;
  maxEntryFee: number;
  /** Preselected fee in cents. */
  initialFee?: number;
  /** Whether the player starts with the text field instead of the suggested fees. */
  isTyping?: boolean;
};

type FeeChoice = {
  offerKey: string;
  /** In cents. */
  fee?: Decimal;
  /** Whether the text field is shown instead of the suggested fees. */
  isTyping: boolean;
  /** Whether the player is editing the text field. */
  isEditing: boolean;
  exceededMax: boolean;
  /** Whether the fee was chosen while the prices were outdated. It is kept if the new limits allow it. */
  isForNextOffer: boolean;
  /** Whether a new offer has cleared the fee and the player hasn't chosen another one yet. */
  mustChooseAgain: boolean;
  resetCount: number;
};

/**
 * Holds the entry fee that the player chooses. A new offer resets the fee, unless the player is typing it or
 * chose it while the new offer was loading.
 */
export function useFeeChoice({
  scope,
  offerKey,
  minEntryFee,
  maxEntryFee,
  initialFee,
  isTyping = true,
}: Options) {
  const limits = {minEntryFee, maxEntryFee};
  const quoteState = useReduxSelector(selectQuoteState(scope));
  const isQuoteCurrent = quoteState === 'current';
  /** `moving` means that only the odds are changing, so the limits are still valid. */
  const areLimitsCurrent = isQuoteCurrent || quoteState === 'moving';
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));

  const initialChoice: FeeChoice = {
    offerKey,
    fee: initialFee ? new Decimal(initialFee) : undefined,
    isTyping,
    isEditing: false,
    exceededMax: false,
    isForNextOffer: false,
    mustChooseAgain: false,
    resetCount: 0,
  };
  const [choice, setChoice] = useState(initialChoice);

  // Handles a new offer during rendering, because an effect would briefly show the old fee with the new offer.
  const hasNewOffer = choice.offerKey !== offerKey && !isPaying;
  if (hasNewOffer) {
    const isFeeForNewOffer = choice.isForNextOffer && isFeeAllowed(choice.fee, limits);
    // Keeps the fee while the player is typing, because a reset would remove the first digits.
    const shouldKeepFee = !initialFee && (choice.isEditing || isFeeForNewOffer);
    if (shouldKeepFee) {
      setChoice({
        ...choice,
        offerKey,
        isTyping: choice.isTyping || isTyping,
        exceededMax: false,
        isForNextOffer: false,
      });
    } else {
      const hadFee = Boolean(choice.fee) || choice.mustChooseAgain;
      setChoice({
        ...initialChoice,
        mustChooseAgain: !initialFee && hadFee,
        resetCount: choice.resetCount + 1,
      });
    }
  } else if (choice.isForNextOffer && isQuoteCurrent) {
    setChoice({...choice, isForNextOffer: false});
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
    isAllowed: isFeeAllowed(fee, limits),
    setTyping: (isTyping: boolean) => updateChoice({isTyping, isEditing: false}),
    /** Selects a suggested fee in cents. */
    chooseFee: (cents: number) =>
      updateChoice({
        fee: new Decimal(cents),
        isTyping: false,
        isEditing: false,
        exceededMax: false,
        isForNextOffer: !isQuoteCurrent,
        mustChooseAgain: false,
      }),
    /** Props for `EntryFeeInput`. */
    inputProps: {
      // Omits outdated limits, so that the field accepts every amount in the meantime.
      ...(areLimitsCurrent && limits),
      entryFee: fee,
      setEntryFee: (fee?: Decimal) =>
        updateChoice({fee, isEditing: true, isForNextOffer: !isQuoteCurrent, mustChooseAgain: false}),
      setExceededMax: (exceededMax: boolean) => updateChoice({exceededMax}),
      onBlur: () => setChoice(latest => ({...latest, isEditing: false})),
    },
  };
}

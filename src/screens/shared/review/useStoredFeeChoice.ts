import {useState} from 'react';

import {Decimal} from '@/utils';

import {applyNewOffer, createFeeChoice, type FeeChoice, type FeeOffer} from './feeChoice';

type Options = {
  offer: FeeOffer;
  /** False while a new offer may be loading. */
  isOfferCurrent: boolean;
  /** Keeps the fee during a payment, even if a new offer arrives. */
  isPaying: boolean;
};

/** Stores the entry fee that the player chose, and keeps or resets it when a new offer arrives. */
export function useStoredFeeChoice({offer, isOfferCurrent, isPaying}: Options) {
  const [choice, setChoice] = useState(() => createFeeChoice(offer));

  // Updates the state during rendering, because an effect would briefly show the old fee with the new offer.
  const hasNewOffer = choice.offerKey !== offer.offerKey;
  if (hasNewOffer && !isPaying) {
    setChoice(applyNewOffer(choice, offer));
  } else if (choice.isForNextOffer && isOfferCurrent) {
    setChoice({...choice, isForNextOffer: false});
  }

  const updateChoice = (changes: Partial<FeeChoice>) =>
    setChoice(latest => {
      const isForSameOffer = latest.offerKey === offer.offerKey;
      return isForSameOffer ? {...latest, ...changes} : latest;
    });
  const updateFee = (fee: Decimal | undefined, changes: Partial<FeeChoice>) =>
    updateChoice({...changes, fee, isForNextOffer: !isOfferCurrent, mustChooseAgain: false});

  return {
    choice,
    setTyping: (isTyping: boolean) => updateChoice({isTyping, hasUnfinishedInput: false}),
    /** Selects a suggested fee in cents. */
    chooseFee: (cents: number) =>
      updateFee(new Decimal(cents), {isTyping: false, hasUnfinishedInput: false, hasTypedAboveMax: false}),
    /** Callbacks for `EntryFeeInput`. */
    inputCallbacks: {
      setEntryFee: (fee?: Decimal) => updateFee(fee, {hasUnfinishedInput: true}),
      setExceededMax: (hasTypedAboveMax: boolean) => updateChoice({hasTypedAboveMax}),
      onBlur: () => setChoice(latest => ({...latest, hasUnfinishedInput: false})),
    },
  };
}

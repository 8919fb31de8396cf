import {useState} from 'react';

import {selectIsEntryPaymentPending, selectQuoteState, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {Decimal} from '@/utils';

import {isFeeAllowed} from './feeLimits';

type Choice = {
  /** In cents. */
  fee?: Decimal;
  /** In a field, in place of a tap on a proposed amount. */
  isTyping: boolean;
  exceededMax: boolean;
  /** An amount that was chosen went with its offer, and none has been chosen since. */
  isToChooseAgain: boolean;
};

type Offer = {
  scope: ContestScope;
  /** Tells this offer from others. */
  offerKey: string;
  minEntryFee: number;
  maxEntryFee: number;
  /** Chosen from the start, in cents. */
  initialFee?: number;
  isTyping?: boolean;
};

type Held = Choice & {
  offer: string;
  /** Counts the choices that have begun anew. */
  resetCount: number;
  /** Digits may follow, until the field is left. */
  isEntering: boolean;
  isForNext: boolean;
};

/**
 * The fee that is being chosen. It was chosen for what was offered: another offer begins anew, but for an amount that was
 * chosen for that one, or is being typed, of which only the last digits would remain.
 */
export function useFeeChoice({scope, offerKey, initialFee, isTyping = true, ...limits}: Offer) {
  const quoteState = useReduxSelector(selectQuoteState(scope));
  /** Another offer is on its way: whoever chooses now means that one. */
  const isOutdated = quoteState !== 'current';
  /** Those of other picks make no amount too high or too low. */
  const areLimitsCurrent = !isOutdated || quoteState === 'moving';
  /** Then the amount stays in sight, whatever is offered meanwhile. */
  const isPaying = useReduxSelector(selectIsEntryPaymentPending(scope));
  const initial: Held = {
    offer: offerKey,
    resetCount: 0,
    fee: initialFee ? new Decimal(initialFee) : undefined,
    isTyping,
    exceededMax: false,
    isToChooseAgain: false,
    isEntering: false,
    isForNext: false,
  };
  const [choice, setChoice] = useState(initial);

  const takeAlong = (held: Held): Held | undefined => {
    const {fee, isEntering, isForNext} = held;
    if (initialFee || !(isEntering || (isForNext && isFeeAllowed(fee, limits)))) return undefined;
    return {
      ...held,
      offer: offerKey,
      isForNext: false,
      isTyping: held.isTyping || isTyping,
      exceededMax: false,
    };
  };
  // At once, so that nothing comes back with an offer that was there before.
  if (choice.offer !== offerKey && !isPaying) {
    const isToChooseAgain = !initialFee && Boolean(choice.fee || choice.isToChooseAgain);
    setChoice(takeAlong(choice) ?? {...initial, resetCount: choice.resetCount + 1, isToChooseAgain});
  } else if (choice.isForNext && !isOutdated) setChoice({...choice, isForNext: false});
  const choose = (change: Partial<Held>) =>
    setChoice(latest => (latest.offer === offerKey ? {...latest, ...change} : latest));

  const {fee} = choice;
  const isJudged = areLimitsCurrent && !isPaying;
  return {
    ...choice,
    isPaying,
    areLimitsCurrent,
    isToChooseAgain: areLimitsCurrent && choice.isToChooseAgain,
    /** The limits are known, and leave no amount. */
    isNothingAllowed: areLimitsCurrent && !limits.maxEntryFee,
    exceededMax: isJudged && (choice.exceededMax || Boolean(fee?.gt(limits.maxEntryFee))),
    belowMin: isJudged && Boolean(fee?.lt(limits.minEntryFee)),
    isAllowed: isFeeAllowed(fee, limits),
    setTyping: (isTyping: boolean) => choose({isTyping, isEntering: false}),
    /** By one tap, in cents. */
    chooseFee: (cents: number) =>
      choose({
        fee: new Decimal(cents),
        isTyping: false,
        exceededMax: false,
        isToChooseAgain: false,
        isEntering: false,
        isForNext: isOutdated,
      }),
    inputProps: {
      ...(areLimitsCurrent && limits),
      entryFee: choice.fee,
      setEntryFee: (fee?: Decimal) =>
        choose({fee, isToChooseAgain: false, isEntering: true, isForNext: isOutdated}),
      setExceededMax: (exceededMax: boolean) => choose({exceededMax}),
      onBlur: () => setChoice(latest => ({...latest, isEntering: false})),
    },
  };
}

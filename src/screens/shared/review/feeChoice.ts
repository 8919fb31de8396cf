import {Decimal} from '@/utils';

import {isFeeAllowed} from './feeLimits';

/** The entry fees that the player can choose from, in cents. */
export type FeeOffer = {
  /** Identifies the offer. When it changes, the chosen fee is reset, unless `shouldKeepFee` returns true. */
  offerKey: string;
  minEntryFee: number;
  maxEntryFee: number;
  /** Preselected fee. */
  initialFee?: number;
  /** Whether to start with the text field instead of the suggested fees. */
  isTyping: boolean;
};

export type FeeChoice = {
  /** The offer that the fee was chosen for. */
  offerKey: string;
  /** In cents. */
  fee?: Decimal;
  /** Whether the text field is shown instead of the suggested fees. */
  isTyping: boolean;
  /** Whether the player may still be typing. True from the first keystroke until the field loses focus. */
  hasUnfinishedInput: boolean;
  /** Whether the player typed more than the maximum. The text field then shows the maximum instead. */
  hasTypedAboveMax: boolean;
  /** Whether the fee was chosen while the offer was outdated. The next offer keeps it if the limits allow it. */
  isForNextOffer: boolean;
  /** Whether the player must choose a fee again, because a new offer cleared it. */
  mustChooseAgain: boolean;
  resetCount: number;
};

export const createFeeChoice = ({offerKey, initialFee, isTyping}: FeeOffer): FeeChoice => ({
  offerKey,
  fee: initialFee ? new Decimal(initialFee) : undefined,
  isTyping,
  hasUnfinishedInput: false,
  hasTypedAboveMax: false,
  isForNextOffer: false,
  mustChooseAgain: false,
  resetCount: 0,
});

function shouldKeepFee(choice: FeeChoice, newOffer: FeeOffer) {
  if (newOffer.initialFee) return false;
  if (choice.hasUnfinishedInput) return true;
  return choice.isForNextOffer && isFeeAllowed(choice.fee, newOffer);
}

/** Keeps or resets the fee when the offer changes. */
export function applyNewOffer(choice: FeeChoice, newOffer: FeeOffer): FeeChoice {
  if (shouldKeepFee(choice, newOffer)) {
    return {
      ...choice,
      offerKey: newOffer.offerKey,
      isTyping: choice.isTyping || newOffer.isTyping,
      hasTypedAboveMax: false,
      isForNextOffer: false,
    };
  }
  const hadFee = Boolean(choice.fee) || choice.mustChooseAgain;
  return {
    ...createFeeChoice(newOffer),
    mustChooseAgain: hadFee && !newOffer.initialFee,
    resetCount: choice.resetCount + 1,
  };
}

import {Decimal} from '@/utils';

import {isFeeAllowed} from './feeLimits';

/** An offer consists of the fee limits and payouts. All fees are in cents. */
export type FeeOffer = {
  /** Identifies the offer. */
  offerKey: string;
  minEntryFee: number;
  maxEntryFee: number;
  /** Preselected fee. */
  initialFee?: number;
  /** Whether the player starts with the text field instead of the suggested fees. */
  isTyping: boolean;
};

export type FeeChoice = {
  /** The offer for which the player chooses the fee. */
  offerKey: string;
  /** In cents. */
  fee?: Decimal;
  /** Whether the text field is shown instead of the suggested fees. */
  isTyping: boolean;
  /** Whether the player is editing the text field. More digits may follow. */
  isEditing: boolean;
  exceededMax: boolean;
  /** Whether the fee was chosen while the prices were outdated. The next offer then keeps it if the limits allow it. */
  wasChosenDuringUpdate: boolean;
  /** Whether a new offer has cleared the fee and the player hasn't chosen another one yet. */
  mustChooseAgain: boolean;
  resetCount: number;
};

export const createFeeChoice = ({offerKey, initialFee, isTyping}: FeeOffer): FeeChoice => ({
  offerKey,
  fee: initialFee ? new Decimal(initialFee) : undefined,
  isTyping,
  isEditing: false,
  exceededMax: false,
  wasChosenDuringUpdate: false,
  mustChooseAgain: false,
  resetCount: 0,
});

function shouldKeepFee(choice: FeeChoice, newOffer: FeeOffer) {
  if (newOffer.initialFee) return false;
  // A reset would remove the digits that the player has already typed.
  if (choice.isEditing) return true;
  return choice.wasChosenDuringUpdate && isFeeAllowed(choice.fee, newOffer);
}

/** Keeps or resets the fee when the offer changes. */
export function applyNewOffer(choice: FeeChoice, newOffer: FeeOffer): FeeChoice {
  if (shouldKeepFee(choice, newOffer)) {
    return {
      ...choice,
      offerKey: newOffer.offerKey,
      isTyping: choice.isTyping || newOffer.isTyping,
      exceededMax: false,
      wasChosenDuringUpdate: false,
    };
  }
  const hadFee = Boolean(choice.fee) || choice.mustChooseAgain;
  return {
    ...createFeeChoice(newOffer),
    mustChooseAgain: hadFee && !newOffer.initialFee,
    resetCount: choice.resetCount + 1,
  };
}

import {ContestRenderTypes, SportdataSelections} from '@/constants/schema';
import type {MultiLineQuestionType, OpenEnum, QuestionGroupType} from '@/services/records';
import {getSportDataKey} from '@/store/pickEm';
import {isDefined} from '@/utils';

const {promoQuestion: PROMO_SLOT, boostApplied: APPLIED_REWARD} = SportdataSelections;

/**
 * Returns the slots that a pick on the question takes up. An entry can have only one pick per slot, for example one per
 * athlete.
 */
export function getPickSlots(
  {isPromo}: Pick<MultiLineQuestionType, 'isPromo'>,
  {teamId, ...group}: Pick<QuestionGroupType, 'gameId' | 'playerId' | 'teamId'>,
  renderType: OpenEnum<ContestRenderTypes>,
) {
  const slots = [getSportDataKey(group)];
  if (isPromo) slots.push(PROMO_SLOT);
  if (renderType === ContestRenderTypes.wheels && teamId) slots.push(teamId);
  return slots;
}

/** The player's picks at the time of a tap. */
export type PickState = {
  /** Choice IDs by question ID. */
  picks: {[questionId: string]: string};
  /** Question IDs by slot. If a reward is applied, the promo slot contains `boostApplied`. */
  slotHolders: {[slot: string]: string};
  maxLegs: number;
  exceedsMaxMultiplier: boolean;
};

export type Tap = {questionId: string; choiceId: string; slots: string[]};

export type TapAction =
  | {kind: 'remove'}
  | {kind: 'reject'; reason: 'maxMultiplierReached' | 'maxLegs'}
  | {
      kind: 'add';
      /** The previous pick on the same question. */
      replacedChoiceId?: string;
      /** Question IDs of the replaced picks. Contains `boostApplied` if the pick replaces a reward. */
      replacedHolders: string[];
      /** Number of replaced picks, not including a replaced reward. */
      replacedPickCount: number;
      replacesPromoPick: boolean;
    };

/** Returns whether a tap on a choice adds a pick, removes it, or is rejected. */
export function getTapAction(
  {picks, slotHolders, maxLegs, exceedsMaxMultiplier}: PickState,
  {questionId, choiceId, slots}: Tap,
): TapAction {
  const pickedChoiceId = picks[questionId];
  if (pickedChoiceId === choiceId) return {kind: 'remove'};
  if (exceedsMaxMultiplier && !pickedChoiceId) return {kind: 'reject', reason: 'maxMultiplierReached'};

  const otherLegs = Object.keys(picks).filter(id => id !== questionId).length;
  if (otherLegs >= maxLegs) return {kind: 'reject', reason: 'maxLegs'};

  const holders = new Set(slots.map(slot => slotHolders[slot]).filter(isDefined));
  const replacedHolders = [...holders].filter(holder => holder !== questionId);
  const replacedQuestionIds = replacedHolders.filter(holder => holder !== APPLIED_REWARD);
  const takesPromoSlot = slots.includes(PROMO_SLOT);
  return {
    kind: 'add',
    replacedChoiceId: pickedChoiceId,
    replacedHolders,
    replacedPickCount: replacedQuestionIds.length,
    replacesPromoPick: takesPromoSlot && replacedQuestionIds.some(id => id === slotHolders[PROMO_SLOT]),
  };
}

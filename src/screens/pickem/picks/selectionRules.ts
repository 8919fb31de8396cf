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

/** Returns why the player can't pick a choice of the question, or undefined if they can. */
export function getRejectionReason({
  questionId,
  picks,
  maxLegs,
  exceedsMaxMultiplier,
}: {
  questionId: string;
  /** Choice IDs by question ID. */
  picks: {[questionId: string]: string};
  maxLegs: number;
  exceedsMaxMultiplier: boolean;
}) {
  const isNewPick = !picks[questionId];
  if (isNewPick && exceedsMaxMultiplier) return 'maxMultiplierReached';

  const otherPicks = Object.keys(picks).filter(id => id !== questionId);
  if (otherPicks.length >= maxLegs) return 'maxLegs';
  return undefined;
}

/** Returns the IDs of the questions whose picks a new pick replaces, because it needs their slots. */
export function getReplacedQuestionIds({
  questionId,
  slots,
  slotHolders,
}: {
  questionId: string;
  slots: string[];
  /** Question IDs by slot. If a reward is applied, the promo slot contains `boostApplied`. */
  slotHolders: {[slot: string]: string};
}) {
  const holders = slots.map(slot => slotHolders[slot]).filter(isDefined);
  const otherQuestionIds = holders.filter(holder => holder !== questionId && holder !== APPLIED_REWARD);
  return [...new Set(otherQuestionIds)];
}

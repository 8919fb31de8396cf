import {ContestRenderTypes, SportdataSelections} from '@/constants/schema';
import type {MultiLineQuestionType, OpenEnum, QuestionGroupType} from '@/services/records';
import {getSportDataKey} from '@/store/pickEm';
import {isDefined} from '@/utils';

const {promoQuestion: PROMO_SLOT, boostApplied: APPLIED_REWARD} = SportdataSelections;

/** What a pick on the question occupies. Nothing else in the entry may hold any of it. */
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

/** The entry as it stands when a choice is tapped. */
export type EntryBeingBuilt = {
  picks: {[questionId: string]: string};
  /** Question ids by slot. */
  holders: {[slot: string]: string};
  maxLegs: number;
  exceedsMaxMultiplier: boolean;
};

export type Tap = {questionId: string; choiceId: string; slots: string[]};

export type Decision =
  | {kind: 'remove'}
  | {kind: 'refuse'; reason: 'maxMultiplierReached' | 'maxLegs'}
  | {
      kind: 'add';
      /** The question's other side, which the tap takes the place of. */
      replacedChoice?: string;
      /** Who has to leave the slots: other questions, or an applied reward. */
      pushedOut: string[];
      /** How many of them are picks. */
      swappedPicks: number;
      /** One of them was the entry's promo. */
      swapsPromo: boolean;
    };

/** What a tap on a choice does to the entry. */
export function decideTap(
  {picks, holders, maxLegs, exceedsMaxMultiplier}: EntryBeingBuilt,
  {questionId, choiceId, slots}: Tap,
): Decision {
  const picked = picks[questionId];
  if (picked === choiceId) return {kind: 'remove'};
  if (exceedsMaxMultiplier && !picked) return {kind: 'refuse', reason: 'maxMultiplierReached'};

  const otherLegs = Object.keys(picks).filter(id => id !== questionId).length;
  if (otherLegs >= maxLegs) return {kind: 'refuse', reason: 'maxLegs'};

  const isOther = (holder?: string) => isDefined(holder) && holder !== questionId;
  const pushedOut = [...new Set(slots.map(slot => holders[slot]).filter(isDefined))].filter(isOther);
  const promo = slots.includes(PROMO_SLOT) ? holders[PROMO_SLOT] : undefined;
  return {
    kind: 'add',
    replacedChoice: picked,
    pushedOut,
    swappedPicks: pushedOut.filter(holder => holder !== APPLIED_REWARD).length,
    swapsPromo: isOther(promo) && promo !== APPLIED_REWARD,
  };
}

/** Whether the picks make an entry that may be submitted. */
export function checkPickRequirements({
  picks,
  groups,
  minLegs,
  maxLegs,
}: {
  picks?: {[questionId: string]: string};
  groups?: {[questionId: string]: Pick<QuestionGroupType, 'teamId' | 'promoData'>};
  minLegs: number;
  maxLegs: number;
}) {
  const answeredQuestions = picks && groups ? Object.keys(picks) : [];
  const picked = picks && groups ? Object.values(groups) : [];
  const legs = answeredQuestions.length;
  // Groups without a team count as one team between them.
  const uniqueTeams = new Set(picked.map(({teamId}) => teamId)).size;
  const satisfiedLegsRequirement = Boolean(picks && groups) && minLegs <= legs && legs <= maxLegs;
  const satisfiedTeamsRequirement = uniqueTeams >= 2;
  return {
    validEntry: satisfiedLegsRequirement && satisfiedTeamsRequirement,
    satisfiedLegsRequirement,
    satisfiedTeamsRequirement,
    uniqueTeams,
    hasPromoSelection: picked.some(({promoData}) => Boolean(promoData?.isPromo)),
    answeredQuestions,
  };
}

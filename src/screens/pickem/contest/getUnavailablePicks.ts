import {ChoiceStatus, ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import type {MultiLineChoice, MultiLineContestData, OpenEnum, QuestionStatusView} from '@/services/records';

export type Picks = {[questionId: string]: string};

type ProbabilityLimits = MultiLineContestData['wheelsConfig'];

/** Wheel contests accept only choices with a probability of about 50%. A contest can override these limits. */
const defaultProbabilityLimits = {minimumChoiceProbability: 0.451, maximumChoiceProbability: 0.56251};

export function canBePicked(
  {status, choiceData}: MultiLineChoice,
  contestRenderType: OpenEnum<ContestRenderTypes>,
  probabilityLimits?: ProbabilityLimits,
) {
  const {multiplier, probability} = choiceData ?? {};
  if (status === ChoiceStatus.disabled || multiplier <= 1) return false;
  if (contestRenderType !== ContestRenderTypes.wheels) return true;
  const {minimumChoiceProbability, maximumChoiceProbability} = {
    ...defaultProbabilityLimits,
    ...probabilityLimits,
  };
  // Comparisons with a missing probability are false, so the choice stays available.
  const isOutsideLimits = probability < minimumChoiceProbability || probability > maximumChoiceProbability;
  return !isOutsideLimits;
}

/** Returns the picks that can no longer be submitted. Ignores picks whose question isn't in `questions`. */
export function getUnavailablePicks(
  picks: Picks,
  questions: QuestionStatusView['questions'],
  unpickableChoices: MultiLineChoice[],
): Picks {
  const questionStatuses = new Map(questions.map(({_id, status}) => [_id, status]));
  const unpickableIds = unpickableChoices.map(({_id}) => _id);
  const unavailablePicks = Object.entries(picks).filter(([questionId, choiceId]) => {
    if (!questionStatuses.has(questionId)) return false;
    const status = questionStatuses.get(questionId) ?? QuestionStatus.available;
    return status !== QuestionStatus.available || unpickableIds.includes(choiceId);
  });
  return Object.fromEntries(unavailablePicks);
}

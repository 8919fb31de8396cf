import {ChoiceStatus, ContestRenderTypes} from '@/constants/schema';
import type {MultiLineChoice, MultiLineContestData, OpenEnum} from '@/services/records';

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

import {ChoiceStatus, ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import type {MultiLineChoice, MultiLineContestData, OpenEnum, QuestionStatusView} from '@/services/records';

export type Picks = {[questionId: string]: string};

type Probabilities = MultiLineContestData['wheelsConfig'];

/** Wheel entries are made of picks that are close to even. */
const usualProbabilities = {minimumChoiceProbability: 0.451, maximumChoiceProbability: 0.56251};

export function canBePicked(
  {status, choiceData}: MultiLineChoice,
  contestRenderType: OpenEnum<ContestRenderTypes>,
  probabilities?: Probabilities,
) {
  const {multiplier, probability} = choiceData ?? {};
  if (status === ChoiceStatus.disabled || multiplier <= 1) return false;
  if (contestRenderType !== ContestRenderTypes.wheels) return true;
  const {minimumChoiceProbability, maximumChoiceProbability} = {...usualProbabilities, ...probabilities};
  return !(probability < minimumChoiceProbability || probability > maximumChoiceProbability);
}

/** The questions whose picks can't be entered any more. What the backend says nothing about stays. */
export function getUnavailablePicks(
  picks: Picks,
  questions: QuestionStatusView['questions'],
  isPickable: ReadonlyMap<string, boolean>,
) {
  const statuses = new Map(questions.map(({_id, status}) => [_id, status]));
  return Object.entries(picks)
    .filter(
      ([questionId, choiceId]) =>
        (statuses.get(questionId) ?? QuestionStatus.available) !== QuestionStatus.available ||
        (statuses.has(questionId) && isPickable.get(choiceId) === false),
    )
    .map(([questionId]) => questionId);
}

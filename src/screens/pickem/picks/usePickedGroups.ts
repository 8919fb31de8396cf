import {useMemo} from 'react';

import {QuestionStatus} from '@/constants/schema';
import type {QuestionGroupType} from '@/services/records';
import {selectPickEmSelections, selectPickEmSelectionsData, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

import {useCurrentQuestions} from '../contest/currentQuestions';
import {hasChoiceId, toSingleQuestionGroup} from '../lines/questionView';

/**
 * The groups of the picked questions, each with that question only, as the contest has them now. What the contest
 * doesn't offer any more is as it was when it was picked.
 */
export function usePickedGroups(scope: ContestScope) {
  const picks = useReduxSelector(selectPickEmSelections(scope));
  const asPicked = useReduxSelector(selectPickEmSelectionsData(scope));
  const standing = useCurrentQuestions({...scope, questionStatus: QuestionStatus.available});
  return useMemo(() => {
    const groups: {[questionId: string]: QuestionGroupType} = {...asPicked};
    for (const questionId of Object.keys(groups)) {
      const placed = standing.get(questionId);
      if (!placed?.question.c.some(line => hasChoiceId(line, picks?.[questionId]))) continue;
      groups[questionId] = toSingleQuestionGroup(placed.group, placed.question);
    }
    return groups;
  }, [picks, asPicked, standing]);
}

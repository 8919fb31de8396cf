import {useMemo} from 'react';

import {QuestionStatus} from '@/constants/schema';
import type {QuestionGroupType} from '@/services/records';
import {selectPickEmSelections, selectPickEmSelectionsData, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';

import {useCurrentQuestions} from '../contest/currentQuestions';
import {hasChoiceId, toSingleQuestionGroup} from '../lines/questionView';

/**
 * Returns the group of each picked question, keyed by question ID. If the picked choice is no longer offered, returns
 * the group as it was when the player made the pick.
 */
export function usePickedGroups(scope: ContestScope) {
  const picks = useReduxSelector(selectPickEmSelections(scope));
  const groupsAtPickTime = useReduxSelector(selectPickEmSelectionsData(scope));
  const currentQuestions = useCurrentQuestions({...scope, questionStatus: QuestionStatus.available});
  return useMemo(() => {
    const groups: {[questionId: string]: QuestionGroupType} = {...groupsAtPickTime};
    for (const questionId of Object.keys(groups)) {
      const current = currentQuestions.get(questionId);
      if (!current) continue;
      const isChoiceOffered = current.question.c.some(line => hasChoiceId(line, picks?.[questionId]));
      if (isChoiceOffered) groups[questionId] = toSingleQuestionGroup(current.group, current.question);
    }
    return groups;
  }, [picks, groupsAtPickTime, currentQuestions]);
}

import {selectPickEmSelections, useAppStore} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearChoiceMultipliers, removeSelection} from '@/store/pickEm';

/** Takes a pick out of the entry, and its price with it. */
export function useRemovePick(scope: ContestScope) {
  const {dispatch, getState} = useAppStore();
  return (questionId: string) => {
    const choiceId = selectPickEmSelections(scope)(getState())?.[questionId];
    dispatch(removeSelection({...scope, questionId}));
    if (choiceId) dispatch(clearChoiceMultipliers({...scope, choiceId}));
  };
}

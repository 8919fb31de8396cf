import {selectPickEmSelections, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import {clearChoiceMultipliers, removeSelection} from '@/store/pickEm';

export function removePick(scope: ContestScope, questionId: string) {
  const choiceId = selectPickEmSelections(scope)(store.getState())?.[questionId];
  store.dispatch(removeSelection({...scope, questionId}));
  if (choiceId) store.dispatch(clearChoiceMultipliers({...scope, choiceId}));
}

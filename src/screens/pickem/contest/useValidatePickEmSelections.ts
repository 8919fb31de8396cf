import {useCallback} from 'react';

import {ContestViews} from '@/constants/services';
import {useContestService} from '@/services';
import type {MultiLineChoice} from '@/services/records';
import {selectContestData, selectPickEmSelections, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import {useOperation, useRequestOrder} from '@/utils';

import {dropPicks, reportDroppedPicks} from './droppedPicks';
import {canBePicked, getUnavailablePicks} from './getUnavailablePicks';
import {updateMultipliers} from './updateMultipliers';

const getPicks = (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()) ?? {};

/** Removes picks that can no longer be submitted and updates the multipliers of the others. */
export function useValidatePickEmSelections({contestId, contestRenderType}: ContestScope) {
  const contestService = useContestService();
  const scope = {contestId, contestRenderType};
  const isPicked = useCallback(
    (questionId: string) => questionId in getPicks({contestId, contestRenderType}),
    [contestId, contestRenderType],
  );
  const startRequest = useRequestOrder();

  const operation = useOperation({
    validateSelections: async () => {
      const picks = {...getPicks(scope)};
      const questionIds = Object.keys(picks);
      if (!questionIds.length) return {hasDropped: false};

      const request = startRequest();
      const {questions = []} = await contestService.getQuestions({
        contestId,
        questionIds,
        view: ContestViews.statusOnly,
      });
      const {choices = []} = await contestService.getChoices({
        contestId,
        choiceIds: Object.values(picks),
        view: ContestViews.multiLine,
      });
      if (!request.accept()) return {hasDropped: false};

      const probabilityLimits = selectContestData(scope)(store.getState())?.wheelsConfig;
      const isPickable = (choice: MultiLineChoice) =>
        canBePicked(choice, contestRenderType, probabilityLimits);
      const unpickableChoices = choices.filter(choice => !isPickable(choice));
      const unavailablePicks = getUnavailablePicks(picks, questions, unpickableChoices);
      const droppedPlayers = dropPicks(scope, unavailablePicks);
      updateMultipliers(scope, choices.filter(isPickable));

      if (!droppedPlayers.length) return {hasDropped: false};
      reportDroppedPicks(scope, droppedPlayers);
      return {hasDropped: true};
    },
  });

  const {validateSelections} = operation;
  return {
    validateSelections,
    isPicked,
    checkQuestionsAgainstSSE: async (changed: {contestId: string; questionId: string}) => {
      if (changed.contestId === contestId && isPicked(changed.questionId)) await validateSelections();
    },
    get loading() {
      return operation.isLoading;
    },
  };
}

import {useCallback} from 'react';

import {ContestViews} from '@/constants/services';
import {useContestService} from '@/services';
import type {MultiLineChoice} from '@/services/records';
import {
  selectContestData,
  selectIsEntryPaymentPending,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers} from '@/store/pickEm';
import {useOperation, useRequestOrder} from '@/utils';

import {dropPicks, reportDroppedPicks} from './droppedPicks';
import {canBePicked, getUnavailablePicks} from './getUnavailablePicks';

const getPicks = (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()) ?? {};

/** Removes the picks that can't be submitted anymore, and updates the multipliers of the others. */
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
      const pickableChoices = choices.filter(choice =>
        canBePicked(choice, contestRenderType, probabilityLimits),
      );
      const unpickableChoices = choices.filter(choice => !pickableChoices.includes(choice));
      const unavailableIds = getUnavailablePicks(picks, questions, unpickableChoices);

      // Ignores picks that the player changed during the requests. The next validation checks those.
      const currentPicks = getPicks(scope);
      const unchangedIds = unavailableIds.filter(
        questionId => currentPicks[questionId] === picks[questionId],
      );
      // Keeps unavailable picks during a payment, because they are part of the submitted entry.
      const isPaying = selectIsEntryPaymentPending(scope)(store.getState());
      const droppedPlayers = isPaying ? [] : dropPicks(scope, unchangedIds);
      updateMultipliers(scope, pickableChoices);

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

/** Saves the multipliers of picked choices that have changed. */
function updateMultipliers(scope: ContestScope, choices: MultiLineChoice[]) {
  const pickedChoiceIds = Object.values(getPicks(scope));
  const storedMultipliers = selectPickEmChoiceMultipliers(scope)(store.getState());
  const newMultipliers: {[choiceId: string]: number} = {};
  for (const {_id, choiceData} of choices) {
    if (!pickedChoiceIds.includes(_id)) continue;
    const multiplier = choiceData?.multiplier;
    const hasChanged = multiplier !== undefined && multiplier !== storedMultipliers?.[_id];
    if (hasChanged) newMultipliers[_id] = multiplier;
  }
  if (Object.keys(newMultipliers).length) {
    store.dispatch(addChoiceMultipliers({...scope, multipliers: newMultipliers}));
  }
}

import {useCallback} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ContestViews} from '@/constants/services';
import {navigation} from '@/platform/navigation';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {useContestService} from '@/services';
import type {MultiLineChoice} from '@/services/records';
import {
  selectContestData,
  selectIsEntryPaymentPending,
  selectIsViewingPickEm,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  selectPickEmSelectionsData,
  store,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, clearChoiceMultipliers, addDroppedPicks, removeSelection} from '@/store/pickEm';
import {useOperation, useRequestOrder} from '@/utils';

import {canBePicked, getUnavailablePicks} from './getUnavailablePicks';

const {MULTI_LINE, WHEELS} = NAVIGATION_SCREENS;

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
      const checkedPicks = {...getPicks(scope)};
      const questionIds = Object.keys(checkedPicks);
      if (!questionIds.length) return {hasDropped: false};

      const request = startRequest();
      const {questions = []} = await contestService.getQuestions({
        contestId,
        questionIds,
        view: ContestViews.statusOnly,
      });
      const {choices = []} = await contestService.getChoices({
        contestId,
        choiceIds: Object.values(checkedPicks),
        view: ContestViews.multiLine,
      });
      if (!request.accept()) return {hasDropped: false};

      const probabilityLimits = selectContestData(scope)(store.getState())?.wheelsConfig;
      const isPickable = new Map(
        choices.map(choice => [choice._id, canBePicked(choice, contestRenderType, probabilityLimits)]),
      );
      // Ignores picks that the player changed during the requests. The next validation checks those.
      const currentPicks = getPicks(scope);
      const unchangedPicks = Object.fromEntries(
        Object.entries(checkedPicks).filter(
          ([questionId, choiceId]) => currentPicks[questionId] === choiceId,
        ),
      );
      const unavailableIds = getUnavailablePicks(unchangedPicks, questions, isPickable);
      // Keeps unavailable picks during a payment, because they are part of the submitted entry.
      const droppedIds = selectIsEntryPaymentPending(scope)(store.getState()) ? [] : unavailableIds;

      const groups = selectPickEmSelectionsData(scope)(store.getState());
      const droppedPlayers = droppedIds.map(questionId => groups?.[questionId]?.title);
      for (const questionId of droppedIds) {
        store.dispatch(removeSelection({...scope, questionId}));
        store.dispatch(clearChoiceMultipliers({...scope, choiceId: unchangedPicks[questionId]!}));
      }
      const pickableChoices = choices.filter(({_id}) => isPickable.get(_id));
      updateMultipliers(scope, pickableChoices);

      if (!droppedIds.length) return {hasDropped: false};
      // If the picks aren't in view, the message appears when the player returns to them.
      if (arePicksInView(scope)) showDroppedPicks('pickSelection', droppedPlayers);
      else store.dispatch(addDroppedPicks({...scope, players: droppedPlayers}));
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
  const multipliers: {[choiceId: string]: number} = {};
  for (const {_id, choiceData} of choices) {
    if (!pickedChoiceIds.includes(_id)) continue;
    const multiplier = choiceData?.multiplier;
    const hasChanged = multiplier !== undefined && multiplier !== storedMultipliers?.[_id];
    if (hasChanged) multipliers[_id] = multiplier;
  }
  if (Object.keys(multipliers).length) store.dispatch(addChoiceMultipliers({...scope, multipliers}));
}

/** Returns whether the player currently sees the picks. */
function arePicksInView({contestRenderType}: ContestScope) {
  if (contestRenderType === ContestRenderTypes.wheels) {
    return navigation.isOnTop(WHEELS.MULTI_LINE_PICK_SELECTION) || navigation.isOnTop(WHEELS.REVIEW_ENTRY);
  }
  return selectIsViewingPickEm()(store.getState()) || navigation.isOnTop(MULTI_LINE.REVIEW_ENTRY);
}

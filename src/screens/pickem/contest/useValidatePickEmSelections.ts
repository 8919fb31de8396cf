import {useCallback} from 'react';

import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ContestViews} from '@/constants/services';
import {navigation} from '@/platform/navigation';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {useContestService} from '@/services';
import {
  selectContestData,
  selectIsEntryPaymentPending,
  selectIsViewingPickEm,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  selectPickEmSelectionsData,
  store,
  useAppDispatch,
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
  const dispatch = useAppDispatch();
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
      const isUnchanged = (questionId: string) => currentPicks[questionId] === checkedPicks[questionId];
      // Keeps closed picks during a payment, because they are part of the submitted entry.
      const isPaymentPending = selectIsEntryPaymentPending(scope)(store.getState());
      const droppedIds = isPaymentPending
        ? []
        : getUnavailablePicks(checkedPicks, questions, isPickable).filter(isUnchanged);
      const groups = selectPickEmSelectionsData(scope)(store.getState());
      for (const questionId of droppedIds) {
        dispatch(removeSelection({...scope, questionId}));
        dispatch(clearChoiceMultipliers({...scope, choiceId: checkedPicks[questionId]!}));
      }

      const remainingIds = questionIds.filter(id => isUnchanged(id) && !droppedIds.includes(id));
      const remainingChoiceIds = new Set(remainingIds.map(id => checkedPicks[id]));
      const storedMultipliers = selectPickEmChoiceMultipliers(scope)(store.getState());
      const newMultipliers: {[choiceId: string]: number} = {};
      for (const {_id, choiceData} of choices) {
        if (!remainingChoiceIds.has(_id) || !isPickable.get(_id)) continue;
        const multiplier = choiceData?.multiplier;
        if (multiplier === undefined || multiplier === storedMultipliers?.[_id]) continue;
        newMultipliers[_id] = multiplier;
      }
      if (Object.keys(newMultipliers).length) {
        dispatch(addChoiceMultipliers({...scope, multipliers: newMultipliers}));
      }

      if (!droppedIds.length) return {hasDropped: false};
      const players = droppedIds.map(id => groups?.[id]?.title);
      // If the picks aren't in view, the message appears when the player returns to them.
      if (arePicksInView(scope)) showDroppedPicks('pickSelection', players);
      else dispatch(addDroppedPicks({...scope, players}));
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

/** Returns whether the player currently sees the picks. */
function arePicksInView({contestRenderType}: ContestScope) {
  if (contestRenderType === ContestRenderTypes.wheels) {
    return navigation.isOnTop(WHEELS.MULTI_LINE_PICK_SELECTION) || navigation.isOnTop(WHEELS.REVIEW_ENTRY);
  }
  return selectIsViewingPickEm()(store.getState()) || navigation.isOnTop(MULTI_LINE.REVIEW_ENTRY);
}

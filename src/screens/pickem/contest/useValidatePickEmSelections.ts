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

/** Picks may be dropped while the player is elsewhere, who is told of it on return. */
const isLookingAtPicks = ({contestRenderType}: ContestScope) =>
  contestRenderType === ContestRenderTypes.wheels
    ? navigation.isOnTop(WHEELS.MULTI_LINE_PICK_SELECTION) || navigation.isOnTop(WHEELS.REVIEW_ENTRY)
    : selectIsViewingPickEm()(store.getState()) || navigation.isOnTop(MULTI_LINE.REVIEW_ENTRY);

const picksOf = (scope: ContestScope) => selectPickEmSelections(scope)(store.getState()) ?? {};

/** Drops the picks that can't be entered any more, and learns the prices of the others. */
export function useValidatePickEmSelections({contestId, contestRenderType}: ContestScope) {
  const contestService = useContestService();
  const dispatch = useAppDispatch();
  const scope = {contestId, contestRenderType};
  const currentPicks = () => picksOf(scope);
  const isPicked = useCallback(
    (questionId: string) => questionId in picksOf({contestId, contestRenderType}),
    [contestId, contestRenderType],
  );
  const begin = useRequestOrder();

  const operation = useOperation({
    validateSelections: async () => {
      const checked = {...currentPicks()};
      const questionIds = Object.keys(checked);
      if (!questionIds.length) return {hasDropped: false};

      const reply = begin();
      const {questions = []} = await contestService.getQuestions({
        contestId,
        questionIds,
        view: ContestViews.statusOnly,
      });
      const {choices = []} = await contestService.getChoices({
        contestId,
        choiceIds: Object.values(checked),
        view: ContestViews.multiLine,
      });
      if (!reply.accept()) return {hasDropped: false};

      const probabilities = selectContestData(scope)(store.getState())?.wheelsConfig;
      const isPickable = new Map(
        choices.map(choice => [choice._id, canBePicked(choice, contestRenderType, probabilities)]),
      );
      // The player went on picking meanwhile: what they chose since is for the next check.
      const picks = currentPicks();
      const isStillPicked = (questionId: string) => picks[questionId] === checked[questionId];
      // What closes after the press is in the entry all the same.
      const dropped = selectIsEntryPaymentPending(scope)(store.getState())
        ? []
        : getUnavailablePicks(checked, questions, isPickable).filter(isStillPicked);
      const groups = selectPickEmSelectionsData(scope)(store.getState());
      for (const questionId of dropped) {
        dispatch(removeSelection({...scope, questionId}));
        dispatch(clearChoiceMultipliers({...scope, choiceId: checked[questionId]!}));
      }

      const kept = new Set(
        questionIds.filter(id => isStillPicked(id) && !dropped.includes(id)).map(id => checked[id]),
      );
      const known = selectPickEmChoiceMultipliers(scope)(store.getState());
      const repriced = choices.flatMap(({_id, choiceData}) => {
        const multiplier = choiceData?.multiplier;
        const isNew = multiplier !== undefined && multiplier !== known?.[_id];
        return kept.has(_id) && isPickable.get(_id) && isNew ? [[_id, multiplier]] : [];
      });
      if (repriced.length) {
        dispatch(addChoiceMultipliers({...scope, multipliers: Object.fromEntries(repriced)}));
      }
      if (!dropped.length) return {hasDropped: false};
      const players = dropped.map(id => groups?.[id]?.title);
      if (isLookingAtPicks(scope)) showDroppedPicks('pickSelection', players);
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

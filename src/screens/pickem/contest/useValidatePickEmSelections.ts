import {ContestRenderTypes} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {ContestViews} from '@/constants/services';
import {navigation} from '@/platform/navigation';
import {tellDropped} from '@/screens/shared/review/tellDropped';
import {useContestService} from '@/services';
import {
  selectContestData,
  selectIsViewingPickEm,
  selectIsViewingWheel,
  selectPickEmChoiceMultipliers,
  selectPickEmSelections,
  selectPickEmSelectionsData,
  store,
  useAppDispatch,
} from '@/store';
import type {ContestScope} from '@/store/contests';
import {addChoiceMultipliers, clearChoiceMultipliers, removeSelection} from '@/store/pickEm';
import {useOperation, useReplyOrder} from '@/utils';

import {canBePicked, unavailablePicks} from './unavailablePicks';

const REVIEW = NAVIGATION_SCREENS.MULTI_LINE.REVIEW_ENTRY;

/** Picks may be dropped while the player is elsewhere; only who looks at them, or is about to pay, is told. */
function isLookingAtPicks({contestRenderType}: ContestScope) {
  const state = store.getState();
  return contestRenderType === ContestRenderTypes.wheels
    ? !selectIsViewingWheel()(state)
    : selectIsViewingPickEm()(state) || navigation.isOnTop(REVIEW);
}

/** Drops the picks that can't be entered any more, and learns the prices of the others. */
export function useValidatePickEmSelections({contestId, contestRenderType}: ContestScope) {
  const contestService = useContestService();
  const dispatch = useAppDispatch();
  const scope = {contestId, contestRenderType};
  const currentPicks = () => selectPickEmSelections(scope)(store.getState()) ?? {};
  const begin = useReplyOrder();

  const {isLoading, validateSelections} = useOperation({
    validateSelections: async () => {
      const checked = {...currentPicks()};
      const questionIds = Object.keys(checked);
      if (!questionIds.length) return;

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
      if (reply.isLate()) return;
      reply.use();

      const probabilities = selectContestData(scope)(store.getState())?.wheelsConfig;
      const isPickable = new Map(
        choices.map(choice => [choice._id, canBePicked(choice, contestRenderType, probabilities)]),
      );
      // The player went on picking meanwhile: what they chose since is for the next check.
      const picks = currentPicks();
      const isStillPicked = (questionId: string) => picks[questionId] === checked[questionId];
      const dropped = unavailablePicks(checked, questions, isPickable).filter(isStillPicked);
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
      if (dropped.length && isLookingAtPicks(scope)) {
        tellDropped(
          'pickSelection',
          dropped.map(id => groups?.[id]?.title),
        );
      }
    },
  });

  return {
    validateSelections,
    checkQuestionsAgainstSSE: async (changed: {contestId: string; questionId: string}) => {
      if (changed.contestId === contestId && changed.questionId in currentPicks()) await validateSelections();
    },
    loading: isLoading,
  };
}

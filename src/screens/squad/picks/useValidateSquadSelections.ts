import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {useContestService} from '@/services';
import {selectIsEntryPaymentPending, selectSquadSelections, store} from '@/store';
import {addDroppedPlayers, removeSelection} from '@/store/squad';
import {useOperation} from '@/utils';

const {SQUAD} = NAVIGATION_SCREENS;

/** Returns the current picks. Use this in callbacks, where the picks from the last render may be outdated. */
export const getSquadPicks = (contestId: string) =>
  selectSquadSelections({contestId})(store.getState()) ?? {};

/**
 * Removes picks that have become unavailable. Shows a message immediately, or when the player returns to the contest.
 */
export function useValidateSquadSelections({contestId}: {contestId: string}) {
  const contestService = useContestService();

  const operation = useOperation({
    validateSelections: async () => {
      const questionIds = Object.keys(getSquadPicks(contestId));
      if (!questionIds.length) return {hasDropped: false};

      const {questions = []} = await contestService.getQuestions({contestId, questionIds});
      const scope = {contestId, contestRenderType: ContestRenderTypes.squad};
      // Keep unavailable picks during a payment, because they are part of the submitted entry.
      if (selectIsEntryPaymentPending(scope)(store.getState())) return {hasDropped: false};

      // The picks may have changed during the request.
      const picks = getSquadPicks(contestId);
      const droppedQuestions = questions.filter(({_id, status = QuestionStatus.available}) => {
        const isAvailable = status === QuestionStatus.available;
        return !isAvailable && _id in picks;
      });
      if (!droppedQuestions.length) return {hasDropped: false};

      for (const {_id: questionId} of droppedQuestions) {
        store.dispatch(removeSelection({contestId, questionId}));
      }
      const players = droppedQuestions.map(({_id}) => picks[_id]?.title);
      const isSquadVisible = navigation.isOnTop(SQUAD.CONTEST) || navigation.isOnTop(SQUAD.REVIEW_ENTRY);
      if (isSquadVisible) showDroppedPicks('squad', players);
      else store.dispatch(addDroppedPlayers({contestId, players}));
      return {hasDropped: true};
    },
  });

  return {
    validateSelections: operation.validateSelections,
    isPicked: (questionId: string) => questionId in getSquadPicks(contestId),
    get loading() {
      return operation.isLoading;
    },
  };
}

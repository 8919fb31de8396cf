import {useCallback} from 'react';

import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {showDroppedPicks} from '@/screens/shared/review/showDroppedPicks';
import {useContestService} from '@/services';
import {selectIsEntryPaymentPending, selectSquadSelections, store} from '@/store';
import {addDroppedPlayers, removeSelection} from '@/store/squad';
import {useOperation} from '@/utils';

const {SQUAD} = NAVIGATION_SCREENS;

/** As they are at the moment, for what happens after the last drawing. */
export const getDraftedPlayers = (contestId: string) =>
  selectSquadSelections({contestId})(store.getState()) ?? {};

/** Lets go of the players who can't be drafted any more, and says so to who looks at the squad, or comes back to it. */
export function useValidateSquadSelections({contestId}: {contestId: string}) {
  const contestService = useContestService();

  const operation = useOperation({
    validateSelections: async () => {
      const questionIds = Object.keys(getDraftedPlayers(contestId));
      if (!questionIds.length) return {hasDropped: false};

      const {questions = []} = await contestService.getQuestions({contestId, questionIds});
      const scope = {contestId, contestRenderType: ContestRenderTypes.squad};
      // Whoever closes after the press is in the entry all the same.
      if (selectIsEntryPaymentPending(scope)(store.getState())) return {hasDropped: false};
      // The player may have let some of them go meanwhile.
      const picks = getDraftedPlayers(contestId);
      // What the backend says nothing about stays.
      const dropped = questions.filter(
        ({_id, status = QuestionStatus.available}) => status !== QuestionStatus.available && _id in picks,
      );
      for (const {_id: questionId} of dropped) store.dispatch(removeSelection({contestId, questionId}));
      if (!dropped.length) return {hasDropped: false};
      const players = dropped.map(({_id}) => picks[_id]?.title);
      if (navigation.isOnTop(SQUAD.CONTEST) || navigation.isOnTop(SQUAD.REVIEW_ENTRY)) {
        showDroppedPicks('squad', players);
      } else {
        store.dispatch(addDroppedPlayers({contestId, players}));
      }
      return {hasDropped: true};
    },
  });
  const isPicked = useCallback(
    (questionId: string) => questionId in getDraftedPlayers(contestId),
    [contestId],
  );
  return {
    validateSelections: operation.validateSelections,
    isPicked,
    get loading() {
      return operation.isLoading;
    },
  };
}

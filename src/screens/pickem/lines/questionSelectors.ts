import {SportdataSelections} from '@/constants/schema';
import {
  selectPickEmChoiceMultipliers,
  selectPickEmPrizeType,
  selectPickEmQuestionAnswer,
  selectPickEmRewardId,
  selectPickEmSportDataSelections,
  type RootState,
} from '@/store';
import type {ContestScope} from '@/store/contests';

/** Selects the player's pick on one question. Picks on other questions don't cause re-renders. */
export const selectQuestionPick = (scope: ContestScope, questionId: string) => (state: RootState) => {
  const pickedChoiceId = selectPickEmQuestionAnswer({...scope, questionId})(state);
  if (!pickedChoiceId) return {prizeType: 'default' as const};
  return {
    pickedChoiceId,
    pickedMultiplier: selectPickEmChoiceMultipliers(scope)(state)?.[pickedChoiceId],
    prizeType: selectPickEmPrizeType(scope)(state),
  };
};

/** Returns whether a pick on the question would replace another pick or an applied reward. */
export const selectWouldReplacePick =
  (scope: ContestScope, questionId: string, slots: string[]) => (state: RootState) => {
    const holders = selectPickEmSportDataSelections(scope)(state);
    return slots.some(slot => {
      const holder = holders[slot];
      // The slot keeps `boostApplied` even after the reward is removed.
      if (holder === SportdataSelections.boostApplied) return Boolean(selectPickEmRewardId(scope)(state));
      return Boolean(holder) && holder !== questionId;
    });
  };

import type {WheelsData} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {getDefaultPrizeType} from '@/utils/rewards';
import type {ContestScope, StoredContest} from '../contests';
import type {PickEmContestState} from '../pickEm';
import type {RootState} from '../rootReducer';

export const selectContest =
  (scope: ContestScope) =>
  (state: RootState): StoredContest | undefined =>
    state.contests[getContestReduxKey(scope)];

/** Returns undefined for squad contests and free contests. */
function getMultiLineContest(state: RootState, scope: ContestScope) {
  const contest = selectContest(scope)(state);
  return contest && 'contestData' in contest ? contest : undefined;
}

export const selectContestData = (scope: ContestScope) => (state: RootState) =>
  getMultiLineContest(state, scope)?.contestData;

export const selectWheelsContestData =
  (scope: ContestScope) =>
  (state: RootState): Partial<WheelsData> =>
    getMultiLineContest(state, scope)?.wheelsData ?? {};

/** Returns the entry limits for the current prize type. By default, an entry has 2 to 5 picks. */
export const selectMultiLinePrizeProperties = (scope: ContestScope) => (state: RootState) => {
  const contest = getMultiLineContest(state, scope);
  const contestState: PickEmContestState | undefined = state.pickEm[getContestReduxKey(scope)];
  const prizeType = contestState?.prizeType ?? getDefaultPrizeType(scope.contestRenderType);
  const {minLegsPerPrizeType = {}, maxLegsPerPrizeType = {}, minEntryFee} = contest?.contestData ?? {};
  return {
    prizeType,
    minEntryFee: contestState?.minEntryFeePerPrizeType?.[prizeType] ?? minEntryFee,
    minLegs: minLegsPerPrizeType[prizeType] ?? 2,
    maxLegs: maxLegsPerPrizeType[prizeType] ?? 5,
    minLegsPerPrizeType,
    // The server sends a negative amount if the player's limit was lowered below what they have already spent.
    maxEntryFee: Math.max(contestState?.maxEntryFeePerPrizeType?.[prizeType] ?? 0, 0),
    prizeTypes: Object.keys(contest?.entryFeePerLegPerPrizeType ?? {}),
  };
};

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

/** The contest, if it is a multi-line or wheel contest. */
function multiLineContest(state: RootState, scope: ContestScope) {
  const contest = selectContest(scope)(state);
  return contest && 'contestData' in contest ? contest : undefined;
}

export const selectContestData = (scope: ContestScope) => (state: RootState) =>
  multiLineContest(state, scope)?.contestData;

export const selectWheelsContestData =
  (scope: ContestScope) =>
  (state: RootState): Partial<WheelsData> =>
    multiLineContest(state, scope)?.wheelsData ?? {};

/** What an entry may be: without limits of the contest's own, the usual 2 to 5 legs. */
export const selectMultiLinePrizeProperties = (scope: ContestScope) => (state: RootState) => {
  const contest = multiLineContest(state, scope);
  const entry: PickEmContestState | undefined = state.pickEm[getContestReduxKey(scope)];
  const prizeType = entry?.prizeType ?? getDefaultPrizeType(scope.contestRenderType);
  const {minLegsPerPrizeType = {}, maxLegsPerPrizeType = {}, minEntryFee} = contest?.contestData ?? {};
  return {
    prizeType,
    minEntryFee: entry?.minEntryFeePerPrizeType?.[prizeType] ?? minEntryFee,
    minLegs: minLegsPerPrizeType[prizeType] ?? 2,
    maxLegs: maxLegsPerPrizeType[prizeType] ?? 5,
    minLegsPerPrizeType,
    // What is left of a limit that was lowered since may be negative.
    maxEntryFee: Math.max(entry?.maxEntryFeePerPrizeType?.[prizeType] ?? 0, 0),
    prizeTypes: Object.keys(contest?.entryFeePerLegPerPrizeType ?? {}),
  };
};

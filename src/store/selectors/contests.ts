import type {PickEmPrizeTypes} from '@/constants/schema';
import type {WheelsData} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {getDefaultPrizeType} from '@/utils/rewards';
import type {ContestScope, StoredContest, StoredMultiLineContest} from '../contests';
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

/** The contest with the entry being built in it, and the prize type that holds for both. */
function withEntry(state: RootState, scope: ContestScope) {
  const entry: PickEmContestState | undefined = state.pickEm[getContestReduxKey(scope)];
  const prizeType = entry?.prizeType ?? getDefaultPrizeType(scope.contestRenderType);
  return {contest: multiLineContest(state, scope), entry, prizeType};
}

/** How many picks an entry of a prize type may have, as far as the contest says. */
const limitsOf = (contest: StoredMultiLineContest | undefined, prizeType: PickEmPrizeTypes) => ({
  minLegs: contest?.contestData?.minLegsPerPrizeType?.[prizeType],
  maxLegs: contest?.contestData?.maxLegsPerPrizeType?.[prizeType] ?? contest?.maxLegs,
});

export const selectContestData = (scope: ContestScope) => (state: RootState) =>
  multiLineContest(state, scope)?.contestData;

export const selectWheelsContestData =
  (scope: ContestScope) =>
  (state: RootState): Partial<WheelsData> =>
    multiLineContest(state, scope)?.wheelsData ?? {};

export const selectPickEmMaxLegs =
  ({prizeType = 'default', ...scope}: ContestScope & {prizeType?: PickEmPrizeTypes}) =>
  (state: RootState) =>
    limitsOf(multiLineContest(state, scope), prizeType).maxLegs;

/** What decides whether the picks make an entry: without known limits, none do. */
export const selectPrizeSpecificProperties = (scope: ContestScope) => (state: RootState) => {
  const {contest, prizeType} = withEntry(state, scope);
  const {minLegs = 0, maxLegs = 0} = limitsOf(contest, prizeType);
  return {
    prizeType,
    minLegs,
    maxLegs,
    payoutPerLeg: contest?.payoutPerLegPerPrizeType?.[prizeType] ?? {},
    entryFeePerLeg: contest?.entryFeePerLegPerPrizeType?.[prizeType] ?? {},
    prizeTypes: Object.keys(contest?.entryFeePerLegPerPrizeType ?? {}),
    promotionalMaxEntryFee: contest?.promotionalMaxEntryFee ?? 0,
  };
};

/** What the screens show of the limits: without known ones, the usual 2 to 5 legs. */
export const selectMultiLinePrizeProperties = (scope: ContestScope) => (state: RootState) => {
  const {contest, entry, prizeType} = withEntry(state, scope);
  const {minLegs = 2, maxLegs = 5} = limitsOf(contest, prizeType);
  return {
    prizeType,
    minEntryFee: entry?.minEntryFeePerPrizeType?.[prizeType] ?? contest?.contestData?.minEntryFee,
    minLegs,
    maxLegs,
    minLegsPerPrizeType: contest?.contestData?.minLegsPerPrizeType ?? {},
    maxEntryFee: entry?.maxEntryFeePerPrizeType?.[prizeType] ?? 0,
    prizeTypes: Object.keys(contest?.entryFeePerLegPerPrizeType ?? {}),
  };
};

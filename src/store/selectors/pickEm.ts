import {deepEqual} from 'fast-equals';

import {SportdataSelections, type PickEmPrizeTypes} from '@/constants/schema';
import type {Reward} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {isDefined} from '@/utils/presence';
import {sortRewards} from '@/utils/rewards';
import type {ContestScope} from '../contests';
import type {PickEmContestState, PricedEntry} from '../pickEm';
import type {RootState} from '../rootReducer';

type PrizeScope = ContestScope & {prizeType: PickEmPrizeTypes};

/** The entry being built. There is none before the first pick. */
const entryOf = (state: RootState, scope: ContestScope): PickEmContestState | undefined =>
  state.pickEm[getContestReduxKey(scope)];

export const selectPickEmSelections = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.selections;

export const selectPickEmSelectionsData = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.selectionsData;

export const selectPickEmSportDataSelections = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.sportDataSelections ?? {};

export const selectPickEmQuestionAnswer =
  ({questionId, ...scope}: ContestScope & {questionId: string}) =>
  (state: RootState): string | undefined =>
    entryOf(state, scope)?.selections?.[questionId];

export const selectPickEmRawMultipliers = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.rawMultipliers;

export const selectPickEmChoiceMultipliers = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.multipliersByChoice;

export const selectPickEmPrizeData = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.prizeData;

/** What is there to be priced now. */
export const selectEntryToPrice =
  (scope: ContestScope) =>
  (state: RootState): PricedEntry => {
    const {selections = {}, rewardId, priceRenewals = 0} = entryOf(state, scope) ?? {};
    return {selections, rewardId: rewardId || undefined, renewals: priceRenewals};
  };

/** Whether the stored prizes are those of the current picks, with the reward that is applied to them. */
export const selectArePricesCurrent = (scope: ContestScope) => (state: RootState) => {
  const {pricedFor} = entryOf(state, scope) ?? {};
  return !pricedFor || deepEqual(pricedFor, selectEntryToPrice(scope)(state));
};

/** Whether other prices are on their way: the picks have changed, or their odds. */
export const selectArePricesMoving = (scope: ContestScope) => (state: RootState) => {
  const {pricedOdds, multipliersByChoice = {}} = entryOf(state, scope) ?? {};
  return (
    !selectArePricesCurrent(scope)(state) ||
    Boolean(pricedOdds && !deepEqual(pricedOdds, multipliersByChoice))
  );
};

/** The same of the prizes and of the fee's limits, which come with them when a review asks. */
export const selectAreLimitsCurrent = (scope: ContestScope) => (state: RootState) => {
  const {limitedFor: {pricedFor} = {}, maxEntryFeePerPrizeType} = entryOf(state, scope) ?? {};
  return (
    Boolean(maxEntryFeePerPrizeType) &&
    selectArePricesCurrent(scope)(state) &&
    (!pricedFor || deepEqual(pricedFor, selectEntryToPrice(scope)(state)))
  );
};

/** Whether other limits are on their way to a review, or other prices. */
export const selectAreLimitsMoving = (scope: ContestScope) => (state: RootState) => {
  const {limitedFor: {pricedOdds} = {}, multipliersByChoice = {}} = entryOf(state, scope) ?? {};
  return (
    !selectAreLimitsCurrent(scope)(state) ||
    selectArePricesMoving(scope)(state) ||
    Boolean(pricedOdds && !deepEqual(pricedOdds, multipliersByChoice))
  );
};

export const selectPricesError = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.pricesError;

/** "default" before the first pick, also in the wheel game. */
export const selectPickEmPrizeType = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.prizeType ?? 'default';

export const selectPickEmRewardId = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.rewardId;

export const selectMultiLineWheelsPayoutBoost =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) =>
    entryOf(state, scope)?.prizeData?.[prizeType]?.payoutBoost ?? 0;

export const selectMultiLineWheelsMaxMultiplier =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) =>
    entryOf(state, scope)?.prizeData?.[prizeType]?.maxMultiple ?? 0;

/** The backend was asked how much the picks may be played for, and has named nothing. */
export const selectIsNoFeeAllowed =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) => {
    const limits = entryOf(state, scope)?.maxEntryFeePerPrizeType;
    return Boolean(limits && (limits[prizeType] ?? 0) <= 0) && selectAreLimitsCurrent(scope)(state);
  };

export const selectUntoldPicks = (scope: ContestScope) => (state: RootState) => entryOf(state, scope)?.untold;

/** Of the same picks. */
export const selectUnseenSpin = (scope: ContestScope) => (state: RootState) => {
  const {unseenSpin, selections} = entryOf(state, scope) ?? {};
  return deepEqual(unseenSpin?.selections, selections) ? unseenSpin : undefined;
};

/** It was used up elsewhere, or its time is over. */
export const selectIsPickEmRewardGone =
  (scope: ContestScope) =>
  (state: RootState): boolean => {
    const {rewardId} = entryOf(state, scope) ?? {};
    const {areKnown, rewards} = state.rewards;
    return Boolean(rewardId) && areKnown && !rewards[rewardId!];
  };

/** The rewards that may be applied to the entry. Absent, not empty, until the server was asked which. */
export const selectAvailableRewards =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) => {
    const rewardIds = entryOf(state, scope)?.applicableWallets?.[prizeType]?.rewardIds;
    const {rewards, sortOrder} = state.rewards;
    return rewardIds && sortRewards(rewardIds.map(id => rewards[id]).filter(isDefined), sortOrder);
  };

/** Whether rewards may turn out to go with the picks, as far as can be told before the server is heard. */
export const selectAreRewardsExpected =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) => {
    const {applicableWallets, lastApplicableWallets, sportDataSelections} = entryOf(state, scope) ?? {};
    if (applicableWallets?.[prizeType]?.rewardIds) return false;
    if (lastApplicableWallets) return Boolean(lastApplicableWallets[prizeType]?.rewardIds?.length);
    // None goes with a promotional pick.
    const {promoQuestion, boostApplied} = SportdataSelections;
    const promotional = sportDataSelections?.[promoQuestion] ?? boostApplied;
    return promotional === boostApplied && Object.keys(state.rewards.rewards).length > 0;
  };

/** The reward applied to the entry, while it is one that may be. */
export const selectPickEmReward =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState): Reward | undefined => {
    const {rewardId, applicableWallets} = entryOf(state, scope) ?? {};
    if (!rewardId || !applicableWallets?.[prizeType]?.rewardIds?.includes(rewardId)) return undefined;
    return state.rewards.rewards[rewardId];
  };

import {deepEqual} from 'fast-equals';

import {SportdataSelections, type PickEmPrizeTypes} from '@/constants/schema';
import type {Reward} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {isDefined} from '@/utils/nullish';
import {sortRewards} from '@/utils/rewards';
import type {ContestScope} from '../contests';
import {getQuoteInput, type PickEmContestState} from '../pickEm';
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

export const selectQuoteInput = (scope: ContestScope) => (state: RootState) =>
  getQuoteInput(entryOf(state, scope) ?? {});

/** Since the stored prices were asked for. */
export const selectHaveOddsMoved = (scope: ContestScope) => (state: RootState) => {
  const {quotedFor, multipliersByChoice = {}} = entryOf(state, scope) ?? {};
  return !deepEqual(quotedFor?.odds, multipliersByChoice);
};

/**
 * How far the stored prices go with what is picked now:
 * - `none`: there are too few picks to be priced;
 * - `coming`, `failed`: there are no prices yet, or the last request for them has failed;
 * - `outdated`: they are those of other picks or another reward, or were refused as old ones;
 * - `priced`: they hold, and the fee's limits aren't known, for which only reviews ask;
 * - `moving`: prices and limits hold until others come, since the odds have moved;
 * - `current`: prices and limits hold.
 */
export const selectQuoteState = (scope: ContestScope) => (state: RootState) => {
  const entry = entryOf(state, scope) ?? {};
  const {quotedFor, pricesError, multipliersByChoice = {}} = entry;
  if (Object.keys(multipliersByChoice).length < 2) return 'none';
  if (!quotedFor) return pricesError === undefined ? 'coming' : 'failed';
  const {odds: _, limits, ...priced} = quotedFor;
  if (!deepEqual(priced, getQuoteInput(entry))) return 'outdated';
  if (!limits) return 'priced';
  return limits === 'current' && !selectHaveOddsMoved(scope)(state) ? 'current' : 'moving';
};

/** Why there are no prices, where they have failed. */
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

export const selectDroppedPicks = (scope: ContestScope) => (state: RootState) =>
  entryOf(state, scope)?.droppedPicks;

/** Of the same picks. */
export const selectUnseenSpin = (scope: ContestScope) => (state: RootState) => {
  const {unseenSpin, selections} = entryOf(state, scope) ?? {};
  return deepEqual(unseenSpin?.selections, selections) ? unseenSpin : undefined;
};

/** It was used up elsewhere, or its time is over. */
export const selectIsPickEmRewardUnavailable =
  (scope: ContestScope) =>
  (state: RootState): boolean => {
    const {rewardId} = entryOf(state, scope) ?? {};
    const {areLoaded, rewards} = state.rewards;
    return Boolean(rewardId) && areLoaded && !rewards[rewardId!];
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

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

/** Returns undefined before the first pick. */
const getContestState = (state: RootState, scope: ContestScope): PickEmContestState | undefined =>
  state.pickEm[getContestReduxKey(scope)];

export const selectPickEmSelections = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.selections;

export const selectPickEmSelectionsData = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.selectionsData;

export const selectPickEmSportDataSelections = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.sportDataSelections ?? {};

export const selectPickEmQuestionAnswer =
  ({questionId, ...scope}: ContestScope & {questionId: string}) =>
  (state: RootState): string | undefined =>
    getContestState(state, scope)?.selections?.[questionId];

export const selectPickEmRawMultipliers = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.rawMultipliers;

export const selectPickEmChoiceMultipliers = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.multipliersByChoice;

export const selectPickEmPrizeData = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.prizeData;

export const selectQuoteInput = (scope: ContestScope) => (state: RootState) =>
  getQuoteInput(getContestState(state, scope) ?? {});

/** Returns whether the odds have changed since the stored prices were requested. */
export const selectHaveOddsMoved = (scope: ContestScope) => (state: RootState) => {
  const {quotedFor, multipliersByChoice = {}} = getContestState(state, scope) ?? {};
  return !deepEqual(quotedFor?.odds, multipliersByChoice);
};

/**
 * Status of the stored prices and fee limits:
 * - `none`: there are fewer than two picks, so there is no price.
 * - `coming`: the first prices haven't arrived yet.
 * - `failed`: the last request failed, and there are no prices.
 * - `outdated`: the picks or the reward have changed, or the prices must be refreshed.
 * - `priced`: the prices are valid, but the fee limits are unknown. Only the review screens request them.
 * - `moving`: the odds have changed. The prices and limits stay valid until new ones arrive.
 * - `current`: the prices and limits are valid.
 */
type QuoteState = 'none' | 'coming' | 'failed' | 'outdated' | 'priced' | 'moving' | 'current';

export const selectQuoteState =
  (scope: ContestScope) =>
  (state: RootState): QuoteState => {
    const contestState = getContestState(state, scope) ?? {};
    const {quotedFor, pricesError, multipliersByChoice = {}} = contestState;
    const pickCount = Object.keys(multipliersByChoice).length;
    if (pickCount < 2) return 'none';

    const hasPrices = quotedFor !== undefined;
    if (!hasPrices) return pricesError === undefined ? 'coming' : 'failed';

    const {odds: _, feeLimits, ...quotedInput} = quotedFor;
    const haveInputsChanged = !deepEqual(quotedInput, getQuoteInput(contestState));
    if (haveInputsChanged) return 'outdated';

    if (!feeLimits) return 'priced';
    const haveOddsMoved = feeLimits === 'outdated' || selectHaveOddsMoved(scope)(state);
    return haveOddsMoved ? 'moving' : 'current';
  };

/** Returns the error code if there are no prices because the last request failed. */
export const selectPricesError = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.pricesError;

export const selectPickEmPrizeType = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.prizeType ?? 'default';

export const selectPickEmRewardId = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.rewardId;

export const selectMultiLineWheelsPayoutBoost =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) =>
    getContestState(state, scope)?.prizeData?.[prizeType]?.payoutBoost ?? 0;

export const selectMultiLineWheelsMaxMultiplier =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) =>
    getContestState(state, scope)?.prizeData?.[prizeType]?.maxMultiple ?? 0;

export const selectDroppedPicks = (scope: ContestScope) => (state: RootState) =>
  getContestState(state, scope)?.droppedPicks;

/** Returns the paid spin that the player hasn't seen, unless the picks have changed since. */
export const selectUnseenSpin = (scope: ContestScope) => (state: RootState) => {
  const {unseenSpin, selections} = getContestState(state, scope) ?? {};
  return deepEqual(unseenSpin?.selections, selections) ? unseenSpin : undefined;
};

/** Returns true if the applied reward has expired or was used on another device. */
export const selectIsPickEmRewardUnavailable =
  (scope: ContestScope) =>
  (state: RootState): boolean => {
    const {rewardId} = getContestState(state, scope) ?? {};
    const {areLoaded, rewards} = state.rewards;
    return Boolean(rewardId) && areLoaded && !rewards[rewardId!];
  };

/** Returns the rewards that can be applied to the picks. Undefined until the server has sent them. */
export const selectAvailableRewards =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) => {
    const rewardIds = getContestState(state, scope)?.applicableWallets?.[prizeType]?.rewardIds;
    const {rewards, sortOrder} = state.rewards;
    if (!rewardIds) return undefined;
    return sortRewards(rewardIds.map(id => rewards[id]).filter(isDefined), sortOrder);
  };

/** Returns whether the next response will probably contain rewards so that the screen can reserve space for them. */
export const selectAreRewardsExpected =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState) => {
    const {applicableWallets, lastApplicableWallets, sportDataSelections} =
      getContestState(state, scope) ?? {};
    const haveRewardsArrived = Boolean(applicableWallets?.[prizeType]?.rewardIds);
    if (haveRewardsArrived) return false;

    if (lastApplicableWallets) {
      const lastRewardIds = lastApplicableWallets[prizeType]?.rewardIds ?? [];
      return lastRewardIds.length > 0;
    }

    const promoSlotHolder = sportDataSelections?.[SportdataSelections.promoQuestion];
    const hasPromoPick = isDefined(promoSlotHolder) && promoSlotHolder !== SportdataSelections.boostApplied;
    const ownsRewards = Object.keys(state.rewards.rewards).length > 0;
    // Rewards can't be combined with a promo pick.
    return ownsRewards && !hasPromoPick;
  };

/** Returns the applied reward, unless it can't be applied to the current picks. */
export const selectPickEmReward =
  ({prizeType, ...scope}: PrizeScope) =>
  (state: RootState): Reward | undefined => {
    const {rewardId, applicableWallets} = getContestState(state, scope) ?? {};
    if (!rewardId || !applicableWallets?.[prizeType]?.rewardIds?.includes(rewardId)) return undefined;
    return state.rewards.rewards[rewardId];
  };

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {deepEqual} from 'fast-equals';
import {SportdataSelections, type PickEmPrizeTypes} from '@/constants/schema';
import type {
  ApplicableWallets,
  Cents,
  PaytableRow,
  PerPrizeType,
  PrizesPerGroup,
  QuestionGroupType,
} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {getDefaultPrizeType} from '@/utils/rewards';
import type {ContestScope} from './contests';
import {resetAllStateAction} from './globalActions';

/** The payouts of the current picks for one prize type. */
export type PrizeData = {
  payouts: PaytableRow[];
  maxMultiple: number;
  exceededMaxMultiplier: boolean;
  payoutBoost?: number;
  /** The lowest multiplier on the wheel. Only set in the wheel game. */
  minMultiple?: number;
};

/**
 * The picks, reward, and odds that the stored prices are based on. `selectQuoteState` compares them with the current
 * ones to find out whether the prices are outdated.
 */
type Quote = ReturnType<typeof getQuoteInput> & {
  /** Multipliers by choice ID. */
  odds: {[choiceId: string]: number};
  /**
   * Status of the fee limits, which only the review screens request:
   * - `current`: the limits are based on `odds`.
   * - `outdated`: the limits are based on earlier odds.
   * - undefined: the limits of these picks are unknown.
   */
  feeLimits?: 'current' | 'outdated';
};

/** The player's unsubmitted picks in one contest, and their prices. */
export type PickEmContestState = {
  /** Choice IDs by question ID. */
  selections?: {[questionId: string]: string};
  /** The picked questions. Stored here, because the contest may stop offering them. */
  selectionsData?: {[questionId: string]: QuestionGroupType};
  /**
   * The ID of the picked question in each slot. Slots prevent conflicting picks, such as two picks on the same athlete.
   * `getPickSlots` returns the slots of a pick.
   */
  sportDataSelections?: {[slot: string]: string};
  prizeType?: PickEmPrizeTypes;
  prizeData?: PerPrizeType<PrizeData | null>;
  /** The server's response that contained `prizeData`. The entry request must include it unchanged. */
  rawMultipliers?: PrizesPerGroup;
  quotedFor?: Quote;
  /** Incremented to request new prices for the same picks. */
  priceRefreshCount?: number;
  /** Error code of the last price request, if it failed and there are no prices. */
  pricesError?: string | number;
  multipliersByChoice?: {[choiceId: string]: number};
  /** Rewards that can be applied to the picks. */
  applicableWallets?: ApplicableWallets;
  /** The last `applicableWallets` fetched for a review. Used to predict whether the next response contains rewards. */
  lastApplicableWallets?: ApplicableWallets;
  maxEntryFeePerPrizeType?: PerPrizeType<Cents>;
  minEntryFeePerPrizeType?: PerPrizeType<Cents>;
  rewardId?: string;
  currentTab?: number;
  /** Picks that became unavailable while the contest wasn't visible. We tell the player when they return. */
  droppedPicks?: (QuestionGroupType['title'] | undefined)[];
  unseenSpin?: UnseenSpin;
};

/**
 * A paid spin that we couldn't show on the wheel. The player may think that the payment failed, so the app asks for
 * confirmation before they pay for the same picks again.
 */
type UnseenSpin = Pick<PickEmContestState, 'selections'> & {
  /** Undefined if the created entry doesn't include the result. */
  result?: {multiplier: number; payout: Cents};
};

type PickEmState = {[contestKey: string]: PickEmContestState};

const initialState: PickEmState = {};

type ContestAction<Rest = unknown> = PayloadAction<ContestScope & Rest>;

const {promoQuestion: PROMO_SLOT, boostApplied: APPLIED_REWARD} = SportdataSelections;

export const getSportDataKey = ({gameId, playerId}: {gameId: string; playerId: string}) =>
  `${gameId}:${playerId}`;

const getOrCreateContestState = (state: PickEmState, scope: ContestScope) =>
  (state[getContestReduxKey(scope)] ??= {});

/** Returns the inputs of a price request. When they change, the stored prices are outdated. */
export const getQuoteInput = ({selections = {}, rewardId, priceRefreshCount = 0}: PickEmContestState) => ({
  selections,
  rewardId: rewardId || undefined,
  refreshCount: priceRefreshCount,
});

/**
 * Creates the quote for new prices. If the response has no fee limits, keeps the previous ones, unless the picks or
 * reward have changed.
 */
function createQuote(contestState: PickEmContestState, hasNewFeeLimits: boolean): Quote {
  const input = getQuoteInput(contestState);
  const odds = {...contestState.multipliersByChoice};
  if (hasNewFeeLimits) return {...input, odds, feeLimits: 'current'};

  const {odds: previousOdds, feeLimits, ...previousInput} = contestState.quotedFor ?? {};
  if (!feeLimits || !deepEqual(previousInput, input)) return {...input, odds};
  return {...input, odds, feeLimits: deepEqual(previousOdds, odds) ? feeLimits : 'outdated'};
}

function clearPrices(contestState: PickEmContestState) {
  delete contestState.prizeData;
  delete contestState.rawMultipliers;
  delete contestState.quotedFor;
  delete contestState.pricesError;
}

type AddedPick = {
  questionId: string;
  choiceId: string;
  /** Slots in `sportDataSelections` that the pick occupies. */
  sportdataKeys?: string[];
  selectionData: QuestionGroupType;
};

type PriceResponse = Pick<
  PickEmContestState,
  'prizeData' | 'rawMultipliers' | 'applicableWallets' | 'maxEntryFeePerPrizeType' | 'minEntryFeePerPrizeType'
> & {
  /**
   * Whether the request asked for fee limits and rewards. If so, a missing minimum fee means that the contest's own
   * minimum applies.
   */
  includesFeeLimits?: boolean;
};

const pickEm = createSlice({
  name: 'pickEm',
  initialState,
  reducers: {
    addSelection(state, {payload}: ContestAction<AddedPick>) {
      const {questionId, choiceId, sportdataKeys = [], selectionData} = payload;
      const contestState = getOrCreateContestState(state, payload);
      contestState.sportDataSelections ??= {};
      for (const slot of sportdataKeys) contestState.sportDataSelections[slot] = questionId;
      (contestState.selections ??= {})[questionId] = choiceId;
      (contestState.selectionsData ??= {})[questionId] = selectionData;
      contestState.prizeType ??= getDefaultPrizeType(payload.contestRenderType);
    },
    removeSelection(state, {payload}: ContestAction<{questionId: string; sportdataKeys?: string[]}>) {
      const {questionId, sportdataKeys = []} = payload;
      const {selections, selectionsData, sportDataSelections = {}} = getOrCreateContestState(state, payload);
      for (const [slot, slotHolder] of Object.entries(sportDataSelections)) {
        const isFreed = slotHolder === questionId || sportdataKeys.includes(slot);
        if (isFreed) delete sportDataSelections[slot];
      }
      delete selections?.[questionId];
      delete selectionsData?.[questionId];
    },
    addDroppedPicks(state, {payload}: ContestAction<{players: (QuestionGroupType['title'] | undefined)[]}>) {
      (getOrCreateContestState(state, payload).droppedPicks ??= []).push(...payload.players);
    },
    clearDroppedPicks(state, {payload}: ContestAction) {
      delete getOrCreateContestState(state, payload).droppedPicks;
    },
    setUnseenSpin(state, {payload}: ContestAction<{unseenSpin?: UnseenSpin}>) {
      getOrCreateContestState(state, payload).unseenSpin = payload.unseenSpin;
    },
    addChoiceMultipliers(state, {payload}: ContestAction<{multipliers: {[choiceId: string]: number}}>) {
      const contestState = getOrCreateContestState(state, payload);
      contestState.multipliersByChoice ??= {};
      Object.assign(contestState.multipliersByChoice, payload.multipliers);
    },
    clearChoiceMultipliers(state, {payload}: ContestAction<{choiceId: string}>) {
      delete getOrCreateContestState(state, payload).multipliersByChoice?.[payload.choiceId];
    },
    editPrizeType(state, {payload}: ContestAction<{prizeType: PickEmPrizeTypes}>) {
      getOrCreateContestState(state, payload).prizeType = payload.prizeType;
    },
    /** Stores the prices of the current picks. Don't dispatch this if the picks have changed since the request. */
    addPrizeData(state, {payload}: ContestAction<PriceResponse>) {
      const contestState = getOrCreateContestState(state, payload);
      const {applicableWallets, maxEntryFeePerPrizeType, minEntryFeePerPrizeType} = payload;
      const includesFeeLimits = payload.includesFeeLimits ?? false;

      contestState.prizeData = payload.prizeData;
      contestState.rawMultipliers = payload.rawMultipliers;
      const hasNewFeeLimits = includesFeeLimits || Boolean(maxEntryFeePerPrizeType);
      contestState.quotedFor = createQuote(contestState, hasNewFeeLimits);
      delete contestState.pricesError;

      if (applicableWallets) contestState.applicableWallets = applicableWallets;
      if (includesFeeLimits) contestState.lastApplicableWallets = contestState.applicableWallets ?? {};

      if (maxEntryFeePerPrizeType) contestState.maxEntryFeePerPrizeType = maxEntryFeePerPrizeType;
      if (minEntryFeePerPrizeType) contestState.minEntryFeePerPrizeType = minEntryFeePerPrizeType;
      else if (includesFeeLimits) delete contestState.minEntryFeePerPrizeType;
    },
    clearPrizeData(state, {payload}: ContestAction<{errorCode?: string | number; preserveReward?: boolean}>) {
      const contestState = getOrCreateContestState(state, payload);
      clearPrices(contestState);
      if (!payload.preserveReward) delete contestState.rewardId;
      if (payload.errorCode) contestState.pricesError = payload.errorCode;
    },
    /** Marks the prices as outdated so that the app requests new ones for the same picks. */
    refreshPrices(state, {payload}: ContestAction) {
      const contestState = getOrCreateContestState(state, payload);
      contestState.priceRefreshCount = (contestState.priceRefreshCount ?? 0) + 1;
    },
    /**
     * An applied reward occupies the promo pick's slot, because an entry can't have both. Removing the reward doesn't
     * free the slot, so check `rewardId` to find out whether a reward is applied.
     */
    setRewardId(state, {payload}: ContestAction<{rewardId?: string}>) {
      const contestState = getOrCreateContestState(state, payload);
      contestState.rewardId = payload.rewardId;
      if (payload.rewardId) (contestState.sportDataSelections ??= {})[PROMO_SLOT] = APPLIED_REWARD;
    },
    /** `preserveCurrentTab` also keeps the prize type and the fee limits. */
    clearPicks(state, {payload}: ContestAction<{preserveCurrentTab?: boolean}>) {
      if (!payload.preserveCurrentTab) {
        delete state[getContestReduxKey(payload)];
        return;
      }
      const contestState = getOrCreateContestState(state, payload);
      contestState.selections = {};
      contestState.selectionsData = {};
      contestState.sportDataSelections = {};
      delete contestState.droppedPicks;
      delete contestState.multipliersByChoice;
      delete contestState.rewardId;
      clearPrices(contestState);
    },
    setCurrentTab(state, {payload}: ContestAction<{tab: number}>) {
      getOrCreateContestState(state, payload).currentTab = payload.tab;
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const pickEmReducer = pickEm.reducer;
export const {
  addSelection,
  removeSelection,
  addChoiceMultipliers,
  clearChoiceMultipliers,
  editPrizeType,
  addPrizeData,
  clearPrizeData,
  clearDroppedPicks,
  setUnseenSpin,
  addDroppedPicks,
  refreshPrices,
  setRewardId,
  clearPicks,
  setCurrentTab,
} = pickEm.actions;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {deepEqual} from 'fast-equals';
import type {PickEmPrizeTypes} from '@/constants/schema';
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

/** What one prize type would pay for the current picks. */
export type PrizeData = {
  payouts: PaytableRow[];
  maxMultiple: number;
  exceededMaxMultiplier: boolean;
  payoutBoost?: number;
  /** What the least lucky spin pays, in the wheel game only. */
  minMultiple?: number;
};

/** What the prices were asked for. Until the next reply it may be something else than what is picked now. */
type Quoted = ReturnType<typeof getQuoteInput> & {
  /** By choice id. */
  odds: {[choiceId: string]: number};
  /** Whether the fee's limits are known, for which only reviews ask, and of the same odds. */
  limits?: 'current' | 'earlier';
};

/** The entry being built in one contest. */
export type PickEmContestState = {
  /** Choice ids by question id. */
  selections?: {[questionId: string]: string};
  /** What the picking screen showed of each pick. The entry needs it when the contest offers the question no more. */
  selectionsData?: {[questionId: string]: QuestionGroupType};
  /**
   * Which question holds a slot. A slot is a player in a game, in the wheel game also a team, and the one promo
   * question; one pick can hold several, and no slot holds two.
   */
  sportDataSelections?: {[slot: string]: string};
  prizeType?: PickEmPrizeTypes;
  prizeData?: PerPrizeType<PrizeData | null>;
  /** The reply that `prizeData` sums up. It goes back to the server with the entry. */
  rawMultipliers?: PrizesPerGroup;
  quotedFor?: Quoted;
  /** How often the prices have turned out to be old ones, with the same picks. */
  priceRenewals?: number;
  /** Why there are no prices, when the last request for them failed. */
  pricesError?: string | number;
  multipliersByChoice?: {[choiceId: string]: number};
  applicableWallets?: ApplicableWallets;
  /** What the two reviews were told last, who alone ask for it. */
  lastApplicableWallets?: ApplicableWallets;
  maxEntryFeePerPrizeType?: PerPrizeType<Cents>;
  minEntryFeePerPrizeType?: PerPrizeType<Cents>;
  rewardId?: string;
  currentTab?: number;
  /** Whose picks closed while the player looked at something else, who is told on return. */
  droppedPicks?: (QuestionGroupType['title'] | undefined)[];
  unseenSpin?: UnseenSpin;
};

/** An entry whose wheel couldn't be shown, so that its player may believe that it failed. */
type UnseenSpin = Pick<PickEmContestState, 'selections'> & {
  /** As far as the entry says what was drawn. */
  result?: {multiplier: number; payout: Cents};
};

type PickEmState = {[contestKey: string]: PickEmContestState};

const initialState: PickEmState = {};

type OfContest<Rest = unknown> = PayloadAction<ContestScope & Rest>;

const PROMO_SLOT = 'promoQuestion';
const APPLIED_REWARD = 'boostApplied';

export const getSportDataKey = ({gameId, playerId}: {gameId: string; playerId: string}) =>
  `${gameId}:${playerId}`;

const entryOf = (state: PickEmState, scope: ContestScope) => (state[getContestReduxKey(scope)] ??= {});

/** What is there to be priced now: the picks, with the reward applied to them. */
export const getQuoteInput = ({selections = {}, rewardId, priceRenewals = 0}: PickEmContestState) => ({
  selections,
  rewardId: rewardId || undefined,
  renewals: priceRenewals,
});

function clearPrices(entry: PickEmContestState) {
  delete entry.prizeData;
  delete entry.rawMultipliers;
  delete entry.quotedFor;
  delete entry.pricesError;
  delete entry.rewardId;
}

const pickEm = createSlice({
  name: 'pickEm',
  initialState,
  reducers: {
    addSelection(
      state,
      {
        payload,
      }: OfContest<{
        questionId: string;
        choiceId: string;
        sportdataKeys?: string[];
        selectionData: QuestionGroupType;
      }>,
    ) {
      const {questionId, choiceId, sportdataKeys = [], selectionData} = payload;
      const entry = entryOf(state, payload);
      entry.sportDataSelections ??= {};
      for (const slot of sportdataKeys) entry.sportDataSelections[slot] = questionId;
      (entry.selections ??= {})[questionId] = choiceId;
      (entry.selectionsData ??= {})[questionId] = selectionData;
      entry.prizeType ??= getDefaultPrizeType(payload.contestRenderType);
    },
    removeSelection(state, {payload}: OfContest<{questionId: string; sportdataKeys?: string[]}>) {
      const {questionId, sportdataKeys = []} = payload;
      const {selections, selectionsData, sportDataSelections = {}} = entryOf(state, payload);
      for (const [slot, holder] of Object.entries(sportDataSelections)) {
        if (holder === questionId || sportdataKeys.includes(slot)) delete sportDataSelections[slot];
      }
      delete selections?.[questionId];
      delete selectionsData?.[questionId];
    },
    addDroppedPicks(state, {payload}: OfContest<{players: (QuestionGroupType['title'] | undefined)[]}>) {
      (entryOf(state, payload).droppedPicks ??= []).push(...payload.players);
    },
    clearDroppedPicks(state, {payload}: OfContest) {
      delete entryOf(state, payload).droppedPicks;
    },
    setUnseenSpin(state, {payload}: OfContest<{unseenSpin?: UnseenSpin}>) {
      entryOf(state, payload).unseenSpin = payload.unseenSpin;
    },
    addChoiceMultipliers(state, {payload}: OfContest<{multipliers: {[choiceId: string]: number}}>) {
      Object.assign((entryOf(state, payload).multipliersByChoice ??= {}), payload.multipliers);
    },
    clearChoiceMultipliers(state, {payload}: OfContest<{choiceId: string}>) {
      delete entryOf(state, payload).multipliersByChoice?.[payload.choiceId];
    },
    editPrizeType(state, {payload}: OfContest<{prizeType: PickEmPrizeTypes}>) {
      entryOf(state, payload).prizeType = payload.prizeType;
    },
    addPrizeData(
      state,
      {
        payload,
      }: OfContest<
        Pick<
          PickEmContestState,
          | 'prizeData'
          | 'rawMultipliers'
          | 'applicableWallets'
          | 'maxEntryFeePerPrizeType'
          | 'minEntryFeePerPrizeType'
        > & {
          /**
           * Then a reply without a maximum says that nothing is known to be allowed, one without a minimum that the
           * contest's own holds again, and one without rewards that none go with the picks.
           */
          includesFeeLimits?: boolean;
        }
      >,
    ) {
      const entry = entryOf(state, payload);
      const {applicableWallets, maxEntryFeePerPrizeType, minEntryFeePerPrizeType} = payload;
      entry.prizeData = payload.prizeData;
      entry.rawMultipliers = payload.rawMultipliers;
      // A reply for anything else never gets here: with that its request ends.
      const asked = getQuoteInput(entry);
      const odds = {...entry.multipliersByChoice};
      const {odds: oddsBefore, limits: limitsBefore, ...before} = entry.quotedFor ?? {};
      // Limits that are known outlive a reply without.
      const known = deepEqual(before, asked) ? limitsBefore : undefined;
      const kept = known && (deepEqual(oddsBefore, odds) ? known : 'earlier');
      const bringsLimits = payload.includesFeeLimits || maxEntryFeePerPrizeType;
      entry.quotedFor = {...asked, odds, limits: bringsLimits ? 'current' : kept};
      delete entry.pricesError;
      if (applicableWallets) entry.applicableWallets = applicableWallets;
      if (payload.includesFeeLimits) entry.lastApplicableWallets = applicableWallets ?? {};
      if (maxEntryFeePerPrizeType) entry.maxEntryFeePerPrizeType = maxEntryFeePerPrizeType;
      else if (payload.includesFeeLimits) entry.maxEntryFeePerPrizeType ??= {};
      if (minEntryFeePerPrizeType) entry.minEntryFeePerPrizeType = minEntryFeePerPrizeType;
      else if (payload.includesFeeLimits) delete entry.minEntryFeePerPrizeType;
    },
    clearPrizeData(state, {payload}: OfContest<{errorCode?: string | number; preserveReward?: boolean}>) {
      const entry = entryOf(state, payload);
      const {rewardId} = entry;
      clearPrices(entry);
      if (payload.preserveReward) entry.rewardId = rewardId;
      if (payload.errorCode) entry.pricesError = payload.errorCode;
    },
    /** The prices hold no longer, although the picks are the same: they are asked for anew. */
    refreshPrices(state, {payload}: OfContest) {
      const entry = entryOf(state, payload);
      entry.priceRenewals = (entry.priceRenewals ?? 0) + 1;
    },
    /** Applying a reward takes the promo question's slot. Taking the reward back does not free it. */
    setRewardId(state, {payload}: OfContest<{rewardId?: string}>) {
      const entry = entryOf(state, payload);
      entry.rewardId = payload.rewardId;
      if (payload.rewardId) (entry.sportDataSelections ??= {})[PROMO_SLOT] = APPLIED_REWARD;
    },
    /** With `preserveCurrentTab` the next entry starts where this one was built, with its prize type and limits. */
    clearPicks(state, {payload}: OfContest<{preserveCurrentTab?: boolean}>) {
      if (!payload.preserveCurrentTab) {
        delete state[getContestReduxKey(payload)];
        return;
      }
      const entry = entryOf(state, payload);
      entry.selections = {};
      entry.selectionsData = {};
      entry.sportDataSelections = {};
      delete entry.droppedPicks;
      delete entry.multipliersByChoice;
      clearPrices(entry);
    },
    setCurrentTab(state, {payload}: OfContest<{tab: number}>) {
      entryOf(state, payload).currentTab = payload.tab;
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

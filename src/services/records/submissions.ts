import type {ThresholdDirection} from '@/constants/presentation';
import type {
  ChoiceStatus,
  EntryStatus,
  PickEmPrizeTypes,
  QuestionStatus,
  RewardTypes,
  TrackingStatus,
} from '@/constants/schema';

import type {Cents, OpenEnum, PerPrizeType} from './common';
import type {WheelLayout} from './contests';
import type {GameScoreAnswer, MultiSportAnswer} from './entries';

/** The picked choice of each question. */
export type EntrySelections = {[questionId: string]: {choiceId: string}};

/** The answers of a free entry, always complete. */
export type FreeEntrySelections = {[questionId: string]: GameScoreAnswer | MultiSportAnswer};

/** Always exactly one reward. */
export type WalletDetails = {rewardIds: [string]};

export type CreateEntryRequest = {
  groupIds: string[];
  selections: EntrySelections;
  /** Cents as decimal text. */
  entryFee: string;
  prizeType: PickEmPrizeTypes;
  /** The tables that the player was shown, as they came. */
  prizesPerGroup?: PrizesPerGroup;
  /** The tiers that the player accepted. */
  thresholdsPerGroup?: {[groupId: string]: SquadThreshold[]};
  walletDetails?: WalletDetails;
};

export type CreateFreeEntryRequest = {groupIds: string[]; selections: FreeEntrySelections};

/** An entry as the contest service keeps it. What players see of it later is a `ContestEntry`. */
export type CreatedEntry = {
  _id: string;
  entryStatus: OpenEnum<EntryStatus>;
  /** Cents, as a number or as decimal text. */
  entryFee: Cents | string;
  prizeData?: EntryPrizeData;
  appliedWallets?: {rewards?: AppliedReward[]};
  audit?: {isFirstEntry?: boolean};
  /** Added by the client to the entries of the wheel game. */
  wheelLayout?: WheelLayout;
};

/** The boost of a payout boost is a factor: 1.25 pays a quarter more. */
export type AppliedReward = {type: OpenEnum<RewardTypes>; details?: {boost?: number}};

/** The prizes fixed for an entry, by group. */
export type EntryPrizeData = {[groupId: string]: EntryPrizes | undefined};

export type EntryPrizes = {
  /** Passed on to the request for the wheel's layout, never read. */
  options?: unknown;
  prizes: {default?: MultiplierRows; wheels?: WheelOutcome};
};

/** Only the values count, the keys are the server's. */
export type MultiplierRows = {[key: string]: Pick<PaytableRow, 'multiplier'>};

/** Where the wheel stops: on a segment of this boost that the drawn number lies in. */
export type WheelOutcome = {rngNumber: number; boost: number; prizes: MultiplierRows};

export type CreatedEntryResponse = {createdEntry: CreatedEntry};

export type CreatedFreeEntryResponse = {createdEntry: Pick<CreatedEntry, '_id'>};

export type PendingEntryResponse = {entry: CreatedEntry};

export type MultiLinePrizesRequest = {
  groupIds: string[];
  selections: EntrySelections;
  prizeType?: PickEmPrizeTypes;
  getApplicableEntryFeeLimits?: true;
  walletDetails?: WalletDetails;
  getApplicableWallets?: true;
};

export type MultiLinePrizesReply = {
  prizesPerGroup: PrizesPerGroup;
  applicableWallets?: ApplicableWallets;
  maxEntryFeePerPrizeType?: PerPrizeType<Cents>;
  minEntryFeePerPrizeType?: PerPrizeType<Cents>;
};

export type PrizesPerGroup = {[groupId: string]: GroupPrizes | undefined};

/** What the picks would pay. A prize type without a table pays nothing for them. */
export type GroupPrizes = {default?: Paytable; flex?: Paytable; wheels?: WheelTier[]};

/** Only the values count, the keys are the server's. */
export type Paytable = {[key: string]: PaytableRow};

export type WheelTier = {boost: number; prizes: Paytable};

export type PaytableRow = {
  multiplier: number;
  correctAnswers: number;
  eligibleAnswers: number;
  /** The picks reached the highest multiplier that the contest allows. */
  exceededMaxMultiplier?: boolean;
  payoutBoost?: number;
};

/** The rewards that may be applied to the picks. */
export type ApplicableWallets = PerPrizeType<{rewardIds: string[]}>;

/** A payout tier of a squad entry, by the combined total of its players. */
export type SquadThreshold = {
  tier: number;
  multiplier: number;
  start: number;
  /** The first total above the tier. The highest tier has none. */
  end?: number | null;
  /** How the tier moved since the last read. Set by the client and never sent. */
  directionMoved?: ThresholdDirection;
};

export type SquadThresholdsResponse = {thresholdsPerGroup: {[groupId: string]: SquadThreshold[] | undefined}};

export type MaxEntryFeeReply = {maxEntryFee?: Cents};

export type QuestionStatusView = {questions: {_id: string; status: OpenEnum<QuestionStatus>}[]};

export type MultiLineChoice = {
  _id: string;
  status: OpenEnum<ChoiceStatus>;
  choiceData: {multiplier: number; probability: number};
};

export type MultiLineChoiceView = {choices: MultiLineChoice[]};

/** An operator's change of a question: its status, or what is to become of its result. */
export type QuestionStatusChange = {newStatus: QuestionStatus} | {newTrackingStatus: TrackingStatus};

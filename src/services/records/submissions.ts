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

export type EntrySelections = {[questionId: string]: {choiceId: string}};

/** The answers to all questions of a free contest. */
export type FreeEntrySelections = {[questionId: string]: GameScoreAnswer | MultiSportAnswer};

export type WalletDetails = {rewardIds: [string]};

export type CreateEntryRequest = {
  groupIds: string[];
  selections: EntrySelections;
  /** In cents. */
  entryFee: string;
  prizeType: PickEmPrizeTypes;
  /** The payouts that were displayed to the player, unchanged from the server's response. */
  prizesPerGroup?: PrizesPerGroup;
  /** The thresholds that the player accepted. */
  thresholdsPerGroup?: {[groupId: string]: SquadThreshold[]};
  walletDetails?: WalletDetails;
};

export type CreateFreeEntryRequest = {groupIds: string[]; selections: FreeEntrySelections};

/** An entry in the format of the contest service. `ContestEntry` is the format for displaying entries. */
export type CreatedEntry = {
  _id: string;
  entryStatus: OpenEnum<EntryStatus>;
  /** In cents. The server sends a number or a string. */
  entryFee: Cents | string;
  prizeData?: EntryPrizeData;
  appliedWallets?: {rewards?: AppliedReward[]};
  audit?: {isFirstEntry?: boolean};
  /** The app adds this field to entries of the wheel game. */
  wheelLayout?: WheelLayout;
};

/** `boost` is the factor by which the payout is multiplied, such as 1.25. */
export type AppliedReward = {type: OpenEnum<RewardTypes>; details?: {boost?: number}};

/** The final prizes of an entry by group ID. */
export type EntryPrizeData = {[groupId: string]: EntryPrizes | undefined};

export type EntryPrizes = {
  /** The app sends this back unchanged when it requests the wheel layout. */
  options?: unknown;
  prizes: {default?: MultiplierRows; wheels?: WheelOutcome};
};

/** The app uses only the values, not the keys. */
export type MultiplierRows = {[key: string]: Pick<PaytableRow, 'multiplier'>};

/** The wheel stops on the segment that has this boost and whose range contains `rngNumber`. */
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

/** The possible payouts of the picks. If the table of a prize type is missing, the picks can't win that prize. */
export type GroupPrizes = {default?: Paytable; flex?: Paytable; wheels?: WheelTier[]};

/** The app uses only the values, not the keys. */
export type Paytable = {[key: string]: PaytableRow};

export type WheelTier = {boost: number; prizes: Paytable};

export type PaytableRow = {
  multiplier: number;
  correctAnswers: number;
  eligibleAnswers: number;
  /** Whether the picks have reached the maximum multiplier of the contest. */
  exceededMaxMultiplier?: boolean;
  payoutBoost?: number;
};

/** The rewards that can be applied to the picks. */
export type ApplicableWallets = PerPrizeType<{rewardIds: string[]}>;

/** A payout tier. It pays `multiplier` if the total of the squad's players is between `start` and `end`. */
export type SquadThreshold = {
  tier: number;
  multiplier: number;
  start: number;
  /** The total at which the next tier starts. Missing or null for the highest tier. */
  end?: number | null;
  /** How `start` has changed since the last response. The app adds this field and never sends it. */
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

/** Changes the status of a question, or the status of its verification. Only admins can send this request. */
export type QuestionStatusChange = {newStatus: QuestionStatus} | {newTrackingStatus: TrackingStatus};

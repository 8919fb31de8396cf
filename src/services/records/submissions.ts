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

/** Answers to all questions in a free contest. */
export type FreeEntrySelections = {[questionId: string]: GameScoreAnswer | MultiSportAnswer};

export type WalletDetails = {rewardIds: [string]};

export type CreateEntryRequest = {
  groupIds: string[];
  selections: EntrySelections;
  /** In cents. */
  entryFee: string;
  prizeType: PickEmPrizeTypes;
  /** The payouts that the player saw, exactly as the server sent them. */
  prizesPerGroup?: PrizesPerGroup;
  /** The thresholds that the player accepted. */
  thresholdsPerGroup?: {[groupId: string]: SquadThreshold[]};
  walletDetails?: WalletDetails;
};

export type CreateFreeEntryRequest = {groupIds: string[]; selections: FreeEntrySelections};

/** An entry as returned by the contest service. `ContestEntry` is the display version. */
export type CreatedEntry = {
  _id: string;
  entryStatus: OpenEnum<EntryStatus>;
  /** In cents, as a number or a string. */
  entryFee: Cents | string;
  prizeData?: EntryPrizeData;
  appliedWallets?: {rewards?: AppliedReward[]};
  audit?: {isFirstEntry?: boolean};
  /** Set by the app, which fetches the wheel layout separately. */
  wheelLayout?: WheelLayout;
};

/** `boost` is a payout multiplier, such as 1.25. */
export type AppliedReward = {type: OpenEnum<RewardTypes>; details?: {boost?: number}};

/** Final prizes by group ID. */
export type EntryPrizeData = {[groupId: string]: EntryPrizes | undefined};

export type EntryPrizes = {
  /** The app sends this back unchanged when it requests the wheel layout. */
  options?: unknown;
  prizes: {default?: MultiplierRows; wheels?: WheelOutcome};
};

/** The app uses only the values, not the keys. */
export type MultiplierRows = {[key: string]: Pick<PaytableRow, 'multiplier'>};

/** The wheel stops on a segment with this `boost` and a range that contains `rngNumber`. */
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

/** Possible payouts by prize type. Missing prize types aren't available for these picks. */
export type GroupPrizes = {default?: Paytable; flex?: Paytable; wheels?: WheelTier[]};

/** The app uses only the values, not the keys. */
export type Paytable = {[key: string]: PaytableRow};

export type WheelTier = {boost: number; prizes: Paytable};

export type PaytableRow = {
  multiplier: number;
  correctAnswers: number;
  eligibleAnswers: number;
  /** Whether the picks have reached the contest's maximum multiplier. */
  exceededMaxMultiplier?: boolean;
  payoutBoost?: number;
};

/** The rewards that can be applied to the picks. */
export type ApplicableWallets = PerPrizeType<{rewardIds: string[]}>;

/** A payout tier. Pays `multiplier` if the squad's total is between `start` and `end`. */
export type SquadThreshold = {
  tier: number;
  multiplier: number;
  start: number;
  /** Where the next tier starts. Missing or null for the highest tier. */
  end?: number | null;
  /** How `start` has changed since the last response. Set by the app and never sent to the server. */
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

/** Request body for changing the status of a question or its verification. For admins only. */
export type QuestionStatusChange = {newStatus: QuestionStatus} | {newTrackingStatus: TrackingStatus};

/**
 * The contest backend's own vocabulary, under the names of its schema. Records may hold texts that a table lacks:
 * they are kept and passed on as they came, and equal no member.
 */
import {namedByValue, type ValueOf} from './table';

// Contests, questions and choices

export const ContestTypes = namedByValue(
  'multiLine',
  'evergreen',
  'progressiveElimination',
  'pickEm',
  'squad',
);
export type ContestTypes = ValueOf<typeof ContestTypes>;

export const ContestRenderTypes = namedByValue(
  'evergreen',
  'multiLine',
  'gameScore',
  'multiSport',
  'progressiveElimination',
  'wheels',
  'squad',
);
export type ContestRenderTypes = ValueOf<typeof ContestRenderTypes>;

export const QuestionStatus = namedByValue(
  'created',
  'available',
  'locked',
  'resolved',
  'canceled',
  'suspended',
  'verified',
);
export type QuestionStatus = ValueOf<typeof QuestionStatus>;

export const ChoiceStatus = namedByValue('available', 'disabled');
export type ChoiceStatus = ValueOf<typeof ChoiceStatus>;

export const EvergreenContestRenderTypes = namedByValue('evergreen', 'wheels');
export type EvergreenContestRenderTypes = ValueOf<typeof EvergreenContestRenderTypes>;

export const PickEmContestRenderTypes = namedByValue('evergreen', 'wheels', 'multiLine');
export type PickEmContestRenderTypes = ValueOf<typeof PickEmContestRenderTypes>;

export const ContestStatus = namedByValue('reserved', 'shell', 'upcoming', 'active', 'open', 'closed');
export type ContestStatus = ValueOf<typeof ContestStatus>;

export const QuestionTypes = namedByValue(
  'mostStat',
  'rangeStat',
  'leastStat',
  'gameScore',
  'exactStat',
  'genericMultipleChoice',
  'squad',
  'playerMultiLine',
);
export type QuestionTypes = ValueOf<typeof QuestionTypes>;

export const QuestionRenderTypes = namedByValue(
  'overUnder',
  'matchups',
  'gameScore',
  'genericMultipleChoice',
  'exactStat',
  'squad',
  'playerMultiLine',
);
export type QuestionRenderTypes = ValueOf<typeof QuestionRenderTypes>;

export const TrackingStatus = namedByValue(
  'readyToResolve',
  'readyToReResolve',
  'readyToUnresolve',
  'readyToCancel',
  'readyToVerify',
);
export type TrackingStatus = ValueOf<typeof TrackingStatus>;

export const ChoiceTypes = namedByValue('playerMultiLine', 'playerRange', 'player', 'gameScore', 'text');
export type ChoiceTypes = ValueOf<typeof ChoiceTypes>;

export const ChoiceScoringType = namedByValue('incorrect', 'tied', 'correct');
export type ChoiceScoringType = ValueOf<typeof ChoiceScoringType>;

export const SectionTypes = namedByValue('singleSection', 'groupedQuestions', 'playerGrouping');
export type SectionTypes = ValueOf<typeof SectionTypes>;

export const OverUnderSectionTypes = namedByValue('groupedQuestions', 'playerGrouping');
export type OverUnderSectionTypes = ValueOf<typeof OverUnderSectionTypes>;

export const EverGreenSectionTypes = namedByValue('overUnder', 'matchups');
export type EverGreenSectionTypes = ValueOf<typeof EverGreenSectionTypes>;

export const OverUnderTypes = namedByValue('over', 'under');
export type OverUnderTypes = ValueOf<typeof OverUnderTypes>;

export const BinaryOutcomeTypes = namedByValue('yes', 'no');
export type BinaryOutcomeTypes = ValueOf<typeof BinaryOutcomeTypes>;

export const LeagueStatus = namedByValue('active', 'inactive');
export type LeagueStatus = ValueOf<typeof LeagueStatus>;

export const PromotionalLineTypes = namedByValue('freeSquare', 'payoutBoost', 'discountedLine');
export type PromotionalLineTypes = ValueOf<typeof PromotionalLineTypes>;

export const QuestionLockBehaviorTypes = namedByValue('lockWithGrouping', 'changeAtFutureDate');
export type QuestionLockBehaviorTypes = ValueOf<typeof QuestionLockBehaviorTypes>;

export const QuestionGroupingTypes = namedByValue('gameAndTimeFilter', 'gameAndTimeAndPlayerFilter');
export type QuestionGroupingTypes = ValueOf<typeof QuestionGroupingTypes>;

export const ContestRestrictionTypes = namedByValue('entrance', 'visibility');
export type ContestRestrictionTypes = ValueOf<typeof ContestRestrictionTypes>;

export const ContestRestrictionImplementationTypes = namedByValue(
  'entriesPerUser',
  'entriesDuplicatePlayersPerGame',
  'adminPreview',
  'entryFeesPerUserPerChoice',
);
export type ContestRestrictionImplementationTypes = ValueOf<typeof ContestRestrictionImplementationTypes>;

export const ContestLobbyImageType = namedByValue('standard', 'wide', 'levels');
export type ContestLobbyImageType = ValueOf<typeof ContestLobbyImageType>;

// Prizes

export const PickEmPrizeTypes = namedByValue('default', 'flex', 'wheels');
export type PickEmPrizeTypes = ValueOf<typeof PickEmPrizeTypes>;

export const PrizeTypes = namedByValue(
  'evergreen',
  'jackpot',
  'tournament',
  'giveaway',
  'squad',
  'multiLine',
);
export type PrizeTypes = ValueOf<typeof PrizeTypes>;

export const SquadPrizeTypes = namedByValue('default');
export type SquadPrizeTypes = ValueOf<typeof SquadPrizeTypes>;

// Entries and results

export const EntryStatus = namedByValue(
  'reserved',
  'closed',
  'pending',
  'active',
  'open',
  'canceled',
  'rejected',
  'upcoming',
);
export type EntryStatus = ValueOf<typeof EntryStatus>;

export const EntryIndicator = namedByValue(
  'live',
  'win',
  'tied',
  'canceled',
  'none',
  'lose',
  'redemptionWin',
  'rescueWin',
  'safetyNetWin',
  'freeCoverageWin',
);
export type EntryIndicator = ValueOf<typeof EntryIndicator>;

export const EntryTypes = namedByValue('evergreen', 'pickEm', 'squad', 'multiLine');
export type EntryTypes = ValueOf<typeof EntryTypes>;

export const ScoringResult = namedByValue('none', 'correct', 'incorrect', 'canceled', 'tied', 'rescued');
export type ScoringResult = ValueOf<typeof ScoringResult>;

// Lobby, leaderboards, rewards and levels

export const HeroActionType = namedByValue(
  'deposit',
  'contest',
  'referAFriend',
  'welcome',
  'openWebview',
  'noOp',
);
export type HeroActionType = ValueOf<typeof HeroActionType>;

export const RewardTypes = namedByValue(
  'payoutBoost',
  'riskFree',
  'freeCoverage',
  'safetyNet',
  'genericToken',
  'prizeOverride',
  'wheelModifier',
);
export type RewardTypes = ValueOf<typeof RewardTypes>;

export const LobbySectionTypes = namedByValue('dfs', 'freeToPlay', 'evergreen');
export type LobbySectionTypes = ValueOf<typeof LobbySectionTypes>;

export const LobbyContestsFormat = {
  DEFAULT: 'default',
  SECTIONED: 'sectioned',
} as const;
export type LobbyContestsFormat = ValueOf<typeof LobbyContestsFormat>;

export const HeroTypes = namedByValue('fullImage');
export type HeroTypes = ValueOf<typeof HeroTypes>;

export const HeroStatus = namedByValue('active', 'inactive');
export type HeroStatus = ValueOf<typeof HeroStatus>;

export const LeaderboardTypes = namedByValue('scoreGroups');
export type LeaderboardTypes = ValueOf<typeof LeaderboardTypes>;

export const LeaderboardScope = namedByValue('full', 'basic');
export type LeaderboardScope = ValueOf<typeof LeaderboardScope>;

export const RewardSubTypes = namedByValue('wheels');
export type RewardSubTypes = ValueOf<typeof RewardSubTypes>;

export const RewardNavigationActions = namedByValue('deposit', 'contest');
export type RewardNavigationActions = ValueOf<typeof RewardNavigationActions>;

export const LevelTypes = namedByValue('global', 'gameLevel');
export type LevelTypes = ValueOf<typeof LevelTypes>;

export const LevelThresholds = namedByValue('global', 'multiLine', 'squad', 'wheels');
export type LevelThresholds = ValueOf<typeof LevelThresholds>;

export const SortDirection = namedByValue('asc', 'desc');
export type SortDirection = ValueOf<typeof SortDirection>;

export const Sorting = namedByValue('asc', 'desc');
export type Sorting = ValueOf<typeof Sorting>;

// Payments and wallet

export const PaymentCardTypes = namedByValue('AM', 'DI', 'JC', 'MC', 'MD', 'SO', 'VD', 'VE', 'VI');
export type PaymentCardTypes = ValueOf<typeof PaymentCardTypes>;

export const PaymentAccountType = namedByValue('PAYSAFE', 'PAYPAL', 'MONEYLINE', 'INTERCHECKS');
export type PaymentAccountType = ValueOf<typeof PaymentAccountType>;

export const PaymentMethodType = {
  CREDIT_CARD: 'credit_card',
  DEBIT_CARD: 'debit_card',
  PAYPAL: 'paypal',
  ACH: 'ach',
  VENMO: 'venmo',
} as const;
export type PaymentMethodType = ValueOf<typeof PaymentMethodType>;

export const PaymentTransactionStatuses = {
  pending: 'PENDING',
  completed: 'COMPLETED',
  failed: 'FAILED',
  denied: 'DENIED',
} as const;
export type PaymentTransactionStatuses = ValueOf<typeof PaymentTransactionStatuses>;

export const TransactionWalletType = namedByValue('cents', 'points');
export type TransactionWalletType = ValueOf<typeof TransactionWalletType>;

export const WalletType = namedByValue('USD', 'PAYSAFE', 'PAYPAL');
export type WalletType = ValueOf<typeof WalletType>;

export const TransactionValueMapType = namedByValue('cents', 'points', 'bonusFunds', 'rewards');
export type TransactionValueMapType = ValueOf<typeof TransactionValueMapType>;

export const BonusFundStatus = namedByValue('available', 'used', 'expired');
export type BonusFundStatus = ValueOf<typeof BonusFundStatus>;

export const WalletTransactionTypes = namedByValue(
  'administrativeAdjustment',
  'expiringBonusFunds',
  'deposit',
  'withdrawal',
  'withdrawalRejected',
  'referral',
  'supplyEntryFee',
  'payWinnings',
  'refundEntryFee',
  'firstEntryLost',
  'riskFreeEntryLost',
);
export type WalletTransactionTypes = ValueOf<typeof WalletTransactionTypes>;

export const TransactionStatuses = namedByValue('pending', 'completed', 'failed', 'invalid');
export type TransactionStatuses = ValueOf<typeof TransactionStatuses>;

export const PaymentTransactionTypes = namedByValue(
  'deposit',
  'depositRefund',
  'withdrawal',
  'withdrawalRejected',
  'referral',
);
export type PaymentTransactionTypes = ValueOf<typeof PaymentTransactionTypes>;

export const DepositMethod = {
  PAYSAFE: 'paysafe',
  PAYPAL: 'paypal',
  MONEYLINE: 'moneyline',
} as const;
export type DepositMethod = ValueOf<typeof DepositMethod>;

export const PaySafeEnv = namedByValue('TEST', 'LIVE');
export type PaySafeEnv = ValueOf<typeof PaySafeEnv>;

// Request views, media and streams

export const ImageType = namedByValue('image', 'svg');
export type ImageType = ValueOf<typeof ImageType>;

export const ContestView = namedByValue('full', 'minimal', 'tracking');
export type ContestView = ValueOf<typeof ContestView>;

export const EntryView = namedByValue('full', 'minimal', 'tracking');
export type EntryView = ValueOf<typeof EntryView>;

export const QuestionScope = namedByValue('basic', 'full');
export type QuestionScope = ValueOf<typeof QuestionScope>;

export const EntryScope = namedByValue('basic', 'full');
export type EntryScope = ValueOf<typeof EntryScope>;

export const UserView = namedByValue('public');
export type UserView = ValueOf<typeof UserView>;

export const SportdataView = namedByValue('dfsBackend');
export type SportdataView = ValueOf<typeof SportdataView>;

export const CacheControlScope = namedByValue('PUBLIC', 'PRIVATE');
export type CacheControlScope = ValueOf<typeof CacheControlScope>;

export const SSEChannels = namedByValue('contestUpdates');
export type SSEChannels = ValueOf<typeof SSEChannels>;

export const SSEvents = namedByValue('cbeContestUpdated');
export type SSEvents = ValueOf<typeof SSEvents>;

/** Contest backend enums. Responses may contain values that aren't listed here. */
import {createEnum, type ValueOf} from './enums';

// Contests, questions, and choices

export const ContestTypes = createEnum('multiLine', 'evergreen', 'progressiveElimination', 'pickEm', 'squad');
/**
 * The union covers only the listed values. Since responses may contain others, a `switch` that is
 * exhaustive for the compiler can still receive an unmatched value at runtime.
 */
export type ContestTypes = ValueOf<typeof ContestTypes>;

/**
 * Overlaps with `ContestTypes` but isn't interchangeable with it: "pickEm" exists only there,
 * while "gameScore", "multiSport", and "wheels" exist only here.
 */
export const ContestRenderTypes = createEnum(
  'evergreen',
  'multiLine',
  'gameScore',
  'multiSport',
  'progressiveElimination',
  'wheels',
  'squad',
);
export type ContestRenderTypes = ValueOf<typeof ContestRenderTypes>;

/**
 * `GraphQL` builds its copy from these values, so a status added here also appears there under its
 * uppercase key.
 */
export const QuestionStatus = createEnum(
  'created',
  'available',
  'locked',
  'resolved',
  'canceled',
  'suspended',
  'verified',
);
export type QuestionStatus = ValueOf<typeof QuestionStatus>;

/**
 * Not among the tables that `GraphQL` copies, so it has no uppercase variant.
 */
export const ChoiceStatus = createEnum('available', 'disabled');
export type ChoiceStatus = ValueOf<typeof ChoiceStatus>;

/**
 * Both values also occur in `PickEmContestRenderTypes` and `ContestRenderTypes`, so this type is
 * assignable to either.
 */
export const EvergreenContestRenderTypes = createEnum('evergreen', 'wheels');
export type EvergreenContestRenderTypes = ValueOf<typeof EvergreenContestRenderTypes>;

/**
 * A subset of `ContestRenderTypes`. Adding a value that is missing there would break assignments
 * to the wider type.
 */
export const PickEmContestRenderTypes = createEnum('evergreen', 'wheels', 'multiLine');
export type PickEmContestRenderTypes = ValueOf<typeof PickEmContestRenderTypes>;

export const ContestStatus = createEnum('reserved', 'shell', 'upcoming', 'active', 'open', 'closed');
export type ContestStatus = ValueOf<typeof ContestStatus>;

/**
 * Don't use a question's type as its render type. Five values occur in both tables, but
 * "mostStat", "rangeStat", and "leastStat" have no render type of the same name.
 */
export const QuestionTypes = createEnum(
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

/**
 * "overUnder" and "matchups" exist only as render types, not as question types.
 */
export const QuestionRenderTypes = createEnum(
  'overUnder',
  'matchups',
  'gameScore',
  'genericMultipleChoice',
  'exactStat',
  'squad',
  'playerMultiLine',
);
export type QuestionRenderTypes = ValueOf<typeof QuestionRenderTypes>;

/**
 * The inner capitals matter: "readyToReResolve" gives the `GraphQL` key `READY_TO_RE_RESOLVE`,
 * whereas a lowercase second "r" would merge the last two words.
 */
export const TrackingStatus = createEnum(
  'readyToResolve',
  'readyToReResolve',
  'readyToUnresolve',
  'readyToCancel',
  'readyToVerify',
);
export type TrackingStatus = ValueOf<typeof TrackingStatus>;

export const ChoiceScoringType = createEnum('incorrect', 'tied', 'correct');
export type ChoiceScoringType = ValueOf<typeof ChoiceScoringType>;

/**
 * Has no companion type. Use `ValueOf<typeof OverUnderSectionTypes>` where one is needed.
 */
export const OverUnderSectionTypes = createEnum('groupedQuestions', 'playerGrouping');

/**
 * Spelled with a capital "G", unlike `EvergreenContestRenderTypes`. The name is also passed to
 * `createUpperCaseTables`, so renaming it must include that call.
 */
export const EverGreenSectionTypes = createEnum('overUnder', 'matchups');
export type EverGreenSectionTypes = ValueOf<typeof EverGreenSectionTypes>;

export const OverUnderTypes = createEnum('over', 'under');
export type OverUnderTypes = ValueOf<typeof OverUnderTypes>;

export const LeagueStatus = createEnum('active', 'inactive');
export type LeagueStatus = ValueOf<typeof LeagueStatus>;

/**
 * "payoutBoost" is also a reward type. The string alone doesn't tell a promotional line from a
 * reward.
 */
export const PromotionalLineTypes = createEnum('freeSquare', 'payoutBoost', 'discountedLine');
export type PromotionalLineTypes = ValueOf<typeof PromotionalLineTypes>;

export const QuestionLockBehaviorTypes = createEnum('lockWithGrouping', 'changeAtFutureDate');
export type QuestionLockBehaviorTypes = ValueOf<typeof QuestionLockBehaviorTypes>;

export const QuestionGroupingTypes = createEnum('gameAndTimeFilter', 'gameAndTimeAndPlayerFilter');
export type QuestionGroupingTypes = ValueOf<typeof QuestionGroupingTypes>;

// Prizes

export const PickEmPrizeTypes = createEnum('default', 'flex', 'wheels');
export type PickEmPrizeTypes = ValueOf<typeof PickEmPrizeTypes>;

export const PrizeTypes = createEnum('evergreen', 'jackpot', 'tournament', 'giveaway', 'squad', 'multiLine');
export type PrizeTypes = ValueOf<typeof PrizeTypes>;

/**
 * `default` is a reserved word, but it is valid as a property name: `SquadPrizeTypes.default`.
 * Pick'em prizes use the same string.
 */
export const SquadPrizeTypes = createEnum('default');

// Entries and results

export const EntryStatus = createEnum(
  'reserved',
  'closed',
  'pending',
  'active',
  'open',
  'canceled',
  'rejected',
  'upcoming',
);
/**
 * Shares five values with `ContestStatus`, so the compiler allows comparing the two types.
 * "pending", "canceled", and "rejected" apply only to entries, and "shell" only to contests.
 */
export type EntryStatus = ValueOf<typeof EntryStatus>;

export const EntryIndicator = createEnum(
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
/**
 * Wins have several values, so a check for "win" alone misses "redemptionWin", "rescueWin",
 * "safetyNetWin", and "freeCoverageWin". The last two are left out of `GraphQL`.
 */
export type EntryIndicator = ValueOf<typeof EntryIndicator>;

/**
 * Each value is also a contest type. "progressiveElimination" is the contest type without an entry
 * type here.
 */
export const EntryTypes = createEnum('evergreen', 'pickEm', 'squad', 'multiLine');
export type EntryTypes = ValueOf<typeof EntryTypes>;

/**
 * Includes all values of `ChoiceScoringType`, so a choice's result can be used as a scoring
 * result. The reverse fails for "none", "canceled", and "rescued".
 */
export const ScoringResult = createEnum('none', 'correct', 'incorrect', 'canceled', 'tied', 'rescued');
export type ScoringResult = ValueOf<typeof ScoringResult>;

/**
 * Special values in `PickEmContestState.sportDataSelections`. `promoQuestion` is the slot for the promo pick. It
 * contains `boostApplied` if the player has applied a reward, because an entry can't have both.
 */
export const SportdataSelections = createEnum('promoQuestion', 'boostApplied');

// Lobby, leaderboards, rewards, and levels

export const HeroActionType = createEnum(
  'deposit',
  'contest',
  'referAFriend',
  'welcome',
  'openWebview',
  'noOp',
);
/**
 * "openWebview" differs in case from the link target "openWebView" in `NavigationRefPaths`, so
 * comparing the two strings gives false.
 */
export type HeroActionType = ValueOf<typeof HeroActionType>;

/**
 * "freeCoverage" and "safetyNet" name the rewards. The related entry indicators carry the suffix
 * "Win" and are different strings.
 */
export const RewardTypes = createEnum(
  'payoutBoost',
  'riskFree',
  'freeCoverage',
  'safetyNet',
  'genericToken',
  'prizeOverride',
  'wheelModifier',
);
export type RewardTypes = ValueOf<typeof RewardTypes>;

/**
 * "dfs" is an excluded value, so `GraphQL.LobbySectionTypes` has only `FREE_TO_PLAY` and
 * `EVERGREEN`.
 */
export const LobbySectionTypes = createEnum('dfs', 'freeToPlay', 'evergreen');
export type LobbySectionTypes = ValueOf<typeof LobbySectionTypes>;

/**
 * Written out by hand because `createEnum` can only make keys that equal their values.
 */
export const LobbyContestsFormat = {
  DEFAULT: 'default',
  SECTIONED: 'sectioned',
} as const;
export type LobbyContestsFormat = ValueOf<typeof LobbyContestsFormat>;

export const HeroTypes = createEnum('fullImage');
export type HeroTypes = ValueOf<typeof HeroTypes>;

export const LeaderboardTypes = createEnum('scoreGroups');
export type LeaderboardTypes = ValueOf<typeof LeaderboardTypes>;

export const LevelTypes = createEnum('global', 'gameLevel');

/**
 * Source of `GraphQL.Sorting`, which therefore has the keys `ASC` and `DESC`.
 */
export const SortDirection = createEnum('asc', 'desc');
export type SortDirection = ValueOf<typeof SortDirection>;

/**
 * Same values as `SortDirection` under longer keys, so the two types are interchangeable.
 * `GraphQL.Sorting` doesn't have the keys `ASCENDING` and `DESCENDING`.
 */
export const Sorting = {
  ASCENDING: 'asc',
  DESCENDING: 'desc',
} as const;
export type Sorting = ValueOf<typeof Sorting>;

// Payments and wallet

export const PaymentCardTypes = createEnum('AM', 'DI', 'JC', 'MC', 'MD', 'SO', 'VD', 'VE', 'VI');
/**
 * These codes are already uppercase and contain no word ends, so their `GraphQL` keys are
 * identical to the values.
 */
export type PaymentCardTypes = ValueOf<typeof PaymentCardTypes>;

/**
 * Each value is also a key of `WithdrawalMethods`, so `WithdrawalMethods[accountType]` turns
 * "PAYPAL" into "paypal".
 */
export const PaymentAccountType = createEnum('PAYSAFE', 'PAYPAL', 'MONEYLINE', 'INTERCHECKS');
export type PaymentAccountType = ValueOf<typeof PaymentAccountType>;

/**
 * Spelling differs between the payment tables: PayPal is "paypal" here, "PAYPAL" in
 * `PaymentAccountType`, and "payPal" in `PaymentMethod`. Convert between them explicitly instead
 * of comparing strings.
 */
export const PaymentMethodType = {
  CREDIT_CARD: 'credit_card',
  DEBIT_CARD: 'debit_card',
  PAYPAL: 'paypal',
  ACH: 'ach',
  VENMO: 'venmo',
} as const;
export type PaymentMethodType = ValueOf<typeof PaymentMethodType>;

/**
 * The reverse of the usual pattern: lowercase keys with uppercase values. Compare with
 * `PaymentTransactionStatuses.pending`, because the literal "pending" never matches.
 */
export const PaymentTransactionStatuses = {
  pending: 'PENDING',
  completed: 'COMPLETED',
  failed: 'FAILED',
  denied: 'DENIED',
} as const;
export type PaymentTransactionStatuses = ValueOf<typeof PaymentTransactionStatuses>;

export const TransactionWalletType = createEnum('cents', 'points');
export type TransactionWalletType = ValueOf<typeof TransactionWalletType>;

/**
 * Each value becomes a `GraphQL` key with underscores between words: "riskFreeEntryLost" turns
 * into `RISK_FREE_ENTRY_LOST`.
 */
export const WalletTransactionTypes = createEnum(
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

/**
 * Uppercase values, unlike the app's own environment names, so the two can't be compared directly.
 */
export const PaySafeEnv = createEnum('TEST', 'LIVE');
export type PaySafeEnv = ValueOf<typeof PaySafeEnv>;

// Media

export const ImageType = createEnum('image', 'svg');
export type ImageType = ValueOf<typeof ImageType>;

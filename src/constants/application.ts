/*
 * Gathers constants for import from one module: the edition's URL scheme, lookup tables for
 * configuration, accounts, services, errors and views, and what the sibling modules re-exported
 * here provide. `productId` picks the entry of `editionApps.json` while the module loads, so the
 * scheme can't change afterwards. Most tables come with a type of the same name that is derived
 * from their values. Two lists are built from tables: `refreshRewardsErrors` from the error codes
 * and `SoccerLeagues` from the leagues.
 */
import {productId, Products} from './edition';
import apps from './editionApps.json';
import {Leagues} from './sports';
import {namedByValue, type ValueOf} from './table';

export * from './analytics';
export {Products, productId, type ProductKey} from './edition';
export {Environments, type EnvironmentName} from './environments';
export * from './graphQLOperations';
export * from './masks';
export * from './payments';
export * from './schema';
export * from './sports';

// Editions and platform

export const ProductUrlSchemes = {
  [Products.zarn_dfs]: apps.zarn_dfs.scheme,
  [Products.tessel]: apps.sports_tessel.scheme,
  [Products.wimbleharl]: apps['wimble-harl'].scheme,
};

/** The scheme that opens this build from outside. Editions without one of their own answer to the default one. */
export const productUrlScheme = apps[productId].scheme;

/**
 * `native` is a key of React Native's `Platform.select` that covers the native platforms together.
 * `Platform.OS` never has this value, so a comparison with it would always be false.
 */
export const Platforms = {
  IOS: 'ios',
  ANDROID: 'android',
  NATIVE: 'native',
  WINDOWS: 'windows',
  MACOS: 'macos',
  WEB: 'web',
} as const;
export type Platforms = ValueOf<typeof Platforms>;

/**
 * Android identifies a channel by its ID. A new ID creates a second channel, and what users have
 * set for the old one doesn't carry over, while the name can change without that effect.
 */
export const Notifications = {
  ANDROID_CHANNEL_ID: 'zarn-dfs',
  ANDROID_CHANNEL_NAME: 'Zarn DFS Push Notifications',
} as const;

// Keys of the remote configuration

export const ContentTypes = {
  MEDIA: 'media',
  USER_CONTENT: 'userContent',
  GROUPS: 'groups',
  SUPPORT_EMAIL: 'supportEmail',
  WALLET: 'wallet',
  PAYMENT: 'payment',
  CLIENT_BACKEND: 'clientBackendUrl',
  COMMUNICATION: 'communication',
  API: 'api',
  CONTEST_SSE: 'contestSSEUrl',
  CBE_SSE: 'clientBackendSSEUrl',
  PRIVACY: 'privacy',
  TERMS: 'terms',
  ANDROID_PLAY_STORE: 'androidAppStore',
  IOS_APP_STORE: 'iosAppStore',
  ZARN_LANDING: 'zarnLandingPage',
  HOW_TO_PLAY: 'howToPlay',
  FAQ: 'faq',
  SECURE_PHOTO_ID_UPLOAD: 'securePhotoIdUpload',
  SPORTS_BOOK: 'sportsbook',
  GAME_SCORE_HOW_TO_PLAY: 'gameScoreHowToPlay',
  MULTI_SPORT_HOW_TO_PLAY: 'multiSportHowToPlay',
  HOW_TO_PLAY_WHEELS: 'wheelsHowToPlay',
  HOW_TO_PLAY_SQUAD: 'squadHowToPlay',
  MONEYLINE: 'moneyline',
  DISCORD: 'discord',
  REWARDS: 'rewards',
  LEVELING: 'leveling',
} as const;
/**
 * Type of a configuration key, not of the content behind it: `ContentTypes.CLIENT_BACKEND` is the
 * string `clientBackendUrl`, which still has to be looked up.
 */
export type ContentTypes = ValueOf<typeof ContentTypes>;

/**
 * The wording of key and value differs in places, as in `PHONE` and `phoneUrl`, or
 * `PEN_SELF_EXCLUSION_PDF` and `pennsylvaniaSelfExclusionPdf`. Go through the members, because a
 * string built from the key would not match.
 */
export const ResponsibleGamingLinksEnum = {
  NATIONAL_COUNCIL_PROBLEM_GAMBLING: 'nationalCouncilProblemGaming',
  NATIONAL_SUICIDE_PREVENTION: 'nationalSuicidePrevention',
  GAMBLERS_ANONYMOUS: 'gamblersAnonymous',
  GAM_ANON: 'gamAnon',
  PEN_DEPARTMENT_DRUG_ALCOHOL_GAMBLING_DISORDER_TREATMENT_PROVIDER_LIST:
    'pennsylvaniaDepartmentDrugAlcoholGamblingDisorderTreatmentProviderList',
  PGCB_OFFICE_COMPULSIVE_PROBLEM_GAMBLING: 'pgcbOfficeCompulsiveProblemGambling',
  PGCB_SELF_EXCLUSION: 'pgcbSelfExclusion',
  PEN_PROBLEM_GAMING_PDF: 'pennsylvaniaProblemGamblingPdf',
  PEN_SELF_EXCLUSION_PDF: 'pennsylvaniaSelfExclusionPdf',
  PHONE: 'phoneUrl',
  BIRCHES_HEALTH: 'birchesHealth',
} as const;
export type ResponsibleGamingLinksEnum = ValueOf<typeof ResponsibleGamingLinksEnum>;

// Accounts

export const AuthenticationModes = {
  SignUp: 'onboardingSignUp',
  LogIn: 'onboardingLogIn',
} as const;
/**
 * Unlike a TypeScript enum, this type accepts the plain string too: both
 * `AuthenticationModes.LogIn` and `'onboardingLogIn'` fit.
 */
export type AuthenticationModes = ValueOf<typeof AuthenticationModes>;

export const AuthenticationMethods = {
  EMAIL_PASSWORD: 'emailPassword',
  PHONE: 'phone',
  FACEBOOK: 'facebook',
  GOOGLE: 'google',
  APPLE: 'apple',
} as const;
export type AuthenticationMethods = ValueOf<typeof AuthenticationMethods>;

export const VerificationIntents = {
  AUTHENTICATION: 'authentication',
  ADD_NUMBER_TO_ACCOUNT: 'addNumberToAccount',
  RESET_PASSWORD: 'resetPassword',
} as const;
export type VerificationIntents = ValueOf<typeof VerificationIntents>;

/**
 * The table has values for lifted restrictions as well, `unbanned` and `reopened`, so having a
 * status doesn't mean that the account is blocked.
 */
export const UserStatuses = {
  BANNED: 'banned',
  UNBANNED: 'unbanned',
  CLOSED: 'closed',
  REOPENED: 'reopened',
  DELETED: 'deleted',
  SELF_EXCLUDED: 'selfExcluded',
} as const;
export type UserStatuses = ValueOf<typeof UserStatuses>;

export const SupportMethods = {
  EMAIL: 'email',
  INTERCOM: 'intercom',
} as const;
export type SupportMethods = ValueOf<typeof SupportMethods>;

// Services

export const Services = {
  USER_SERVICE: 'userService',
  CONFIG_SERVICE: 'configService',
  LAUNCH_SERVICE: 'launchService',
  I18N_SERVICE: 'i18nService',
  NETWORKING_SERVICE: 'networkingService',
  BRANCH_SERVICE: 'branchService',
  AUTHENTICATION_SERVICE: 'authenticationService',
  WALLET_SERVICE: 'walletService',
  CONTEST_SERVICE: 'contestService',
  PAYMENT_SERVICE: 'paymentService',
  CLIENTBACKEND_SERVICE: 'clientBackendService',
  SPORTSBOOK_SERVICE: 'sportsbookService',
  FIREBASE_SERVICE: 'firebaseService',
  GOOGLEANALYTICS_SERVICE: 'googleAnalyticsService',
  MMP_SERVICE: 'mmpService',
  COMMUNICATION_SERVICE: 'communicationService',
} as const;
/**
 * Lets the compiler check service names. The keys don't split words the way the values do:
 * `CLIENTBACKEND_SERVICE` is `clientBackendService`.
 */
export type Services = ValueOf<typeof Services>;

/** The backend errors that the client answers in a way of their own. */
export const ErrorCodesEnum = {
  USER_NOT_FOUND: 'usr.6',
  USER_VERIFICATION_ERROR: 'usr.73',
  RESTRICTION_NOT_LISTED: 'contest.108',
  RESTRICTION_LESS_STRICT: 'contest.111',
  CLIENT_BACKEND_DEFAULT: 'clientBackend.1',
  GRAPHQL_REQUEST_ERROR: 'clientBackend.2',
  INITIAL_LOCATION_SET: 'usr.85',
  VIOLATED_STATE_RESTRICTION_FOR_WHEELS: 'contest.181',
  QUESTION_SUSPENDED: 'contest.134',
  QUESTION_LOCKED: 'contest.18',
  DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED: 'contest.165',
  SELECTIONS_THRESHOLDS_CHANGED: 'contest.184',
  VIOLATED_STATE_ENTRANCE_RESTRICTION: 'contest.52',
  REWARD_EXPIRED: 'contest.208',
  REWARD_USED: 'contest.209',
  REWARD_UNSUPPORTED_TYPE: 'contest.210',
  REWARD_DUPLICATE_TYPE: 'contest.211',
  REWARD_INVALID_ENTRY_TYPE: 'contest.212',
  REWARD_LEG_CONDITIONS_NOT_MET: 'contest.215',
  MULTIPLE_REWARDS_UNSUPPORTED: 'contest.216',
  REWARD_MIN_MULTIPLIER_NOT_MET: 'contest.217',
  REWARD_NOT_ALLOWED: 'contest.229',
  REWARD_NOT_ALLOWED_FOR_MIN_ENTRY_FEE: 'contest.242',
  INVALID_PICK_SELECTIONS_USER_NOT_ELIGIBLE_FOR_QUESTION: 'contest.249',
  INVALID_PICK_SELECTIONS_SEASON_LONG: 'contest.251',
} as const;
/**
 * A union of the codes above only. Backend errors can carry other codes, and because
 * `refreshRewardsErrors` is typed as plain strings, its `includes` takes any of them. A list typed
 * with this union would reject a `string` argument.
 */
export type ErrorCodesEnum = ValueOf<typeof ErrorCodesEnum>;

/** After these the chosen reward can no longer be used: the rewards are fetched again and the choice is cleared. */
export const refreshRewardsErrors: readonly string[] = [
  ErrorCodesEnum.REWARD_NOT_ALLOWED,
  ErrorCodesEnum.REWARD_MIN_MULTIPLIER_NOT_MET,
  ErrorCodesEnum.REWARD_EXPIRED,
  ErrorCodesEnum.REWARD_USED,
  ErrorCodesEnum.MULTIPLE_REWARDS_UNSUPPORTED,
  ErrorCodesEnum.REWARD_UNSUPPORTED_TYPE,
  ErrorCodesEnum.REWARD_DUPLICATE_TYPE,
  ErrorCodesEnum.REWARD_INVALID_ENTRY_TYPE,
  ErrorCodesEnum.REWARD_LEG_CONDITIONS_NOT_MET,
];

// Presentation

export const AppThemes = {
  LIGHT: 'light',
  DARK: 'dark',
} as const;
export type AppThemes = ValueOf<typeof AppThemes>;

export const ButtonTypes = {
  PRIMARY: 'primary',
  SECONDARY: 'secondary',
} as const;
export type ButtonTypes = ValueOf<typeof ButtonTypes>;

export const ButtonAlignments = {
  HORIZONTAL: 'horizontal',
  VERTICAL: 'vertical',
} as const;
export type ButtonAlignments = ValueOf<typeof ButtonAlignments>;

export const NagAlertTypes = {
  SYSTEM: 'system',
  INFO: 'info',
  SUCCESS: 'success',
  WARNING: 'warning',
  ERROR: 'error',
} as const;
export type NagAlertTypes = ValueOf<typeof NagAlertTypes>;

export const Positions = {
  TOP: 'top',
  RIGHT: 'right',
  BOTTOM: 'bottom',
  LEFT: 'left',
} as const;
export type Positions = ValueOf<typeof Positions>;

/**
 * The values name icons rather than actions, so they can differ from the key: `CONTACT_SUPPORT` is
 * `comment`.
 */
export const PressableIconTypes = {
  CONTACT_SUPPORT: 'comment',
  INFO: 'info',
  WH_HEADER: 'wimbleHarlHeaderIcon',
  SETTINGS: 'settings',
} as const;
export type PressableIconTypes = ValueOf<typeof PressableIconTypes>;

/**
 * The members are in Pascal case, unlike most tables here: `URLTypes.Internal`, not
 * `URLTypes.INTERNAL`.
 */
export const URLTypes = {
  Internal: 'internal',
  External: 'external',
} as const;
export type URLTypes = ValueOf<typeof URLTypes>;

// Tabs and views

export const ResponsibleGamingEnum = {
  LIMITS: 'limits',
  EXCLUSION: 'exclusion',
} as const;
/**
 * Covers limits and exclusion only. The links to help organizations have their own table,
 * `ResponsibleGamingLinksEnum`.
 */
export type ResponsibleGamingEnum = ValueOf<typeof ResponsibleGamingEnum>;

export const TrackingTabEnum = {
  MY_ENTRIES: 'myEntries',
  SWEATS: 'sweats',
  RECENT_SPINS: 'recentSpins',
  RECENT_WINS: 'recentWins',
  OPEN_CONTESTS: 'openContests',
  CONTEST_HISTORY: 'contestHistory',
  EVERGREEN_CONTEST_HISTORY: 'evergreenContestHistory',
  PICKEM_CONTEST_HISTORY: 'pickEmContestHistory',
} as const;
export type TrackingTabEnum = ValueOf<typeof TrackingTabEnum>;

/**
 * Both strings also occur in `TrackingTabEnum`. The compiler compares the strings alone, so it
 * accepts a community tab wherever a tracking tab is expected, while the reverse fails for tabs
 * such as `sweats`.
 */
export const CommunityTabEnum = {
  RECENT_SPINS: 'recentSpins',
  RECENT_WINS: 'recentWins',
} as const;
export type CommunityTabEnum = ValueOf<typeof CommunityTabEnum>;

/** Whose entry a view shows. */
export const EntryViewTypes = {
  SELF: 'self',
  OTHERS: 'others',
} as const;
export type EntryViewTypes = ValueOf<typeof EntryViewTypes>;

// Picking and contest data

/** Their games name the home team first. */
export const SoccerLeagues: readonly string[] = [
  Leagues.championsLeague,
  Leagues.epl,
  Leagues.mls,
  Leagues.worldCup,
  Leagues.womensWorldCup,
];

/**
 * `neutral` is a third case besides up and down, so code that checks for one direction can't treat
 * everything else as the opposite one.
 */
export const ThresholdDirection = {
  UP: 'up',
  DOWN: 'down',
  NEUTRAL: 'neutral',
} as const;
export type ThresholdDirection = ValueOf<typeof ThresholdDirection>;

/**
 * Tables made with `namedByValue` list just their values, so there is no separately written key to
 * keep in step, as there is in the object literals.
 */
export const ContestViews = namedByValue('statusOnly', 'multiLine');
export type ContestViews = ValueOf<typeof ContestViews>;

// The schema has tables of these two names as well. Declared here, they take the place of the schema's for
// everyone who imports from this module.

export const Sorting = {
  ASCENDING: 'asc',
  DESCENDING: 'desc',
} as const;
/**
 * Resolves to `'asc' | 'desc'`. The members are spelled out while the values are short, so
 * `Sorting.ASC` doesn't exist on this table.
 */
export type Sorting = ValueOf<typeof Sorting>;

export const StatNameTypes = {
  FULL: 'full',
  REGULAR: 'regular',
  SHORT: 'short',
  UNIT: 'unit',
  STAT_LABEL: 'statisticLabel',
} as const;
export type StatNameTypes = ValueOf<typeof StatNameTypes>;

/** Markers among a contest's picks: the slot of the one promotional question, and what fills it when a reward does. */
export const SportdataSelections = namedByValue('promoQuestion', 'boostApplied');
/**
 * A pick that equals one of these strings stands for a slot or a reward, so code that looks up
 * questions by their picks has to tell the markers apart first.
 */
export type SportdataSelections = ValueOf<typeof SportdataSelections>;

export const RefreshOverrideTypes = {
  FORCE: 'force',
  SUPRESS: 'suppress',
} as const;
export type RefreshOverrideTypes = ValueOf<typeof RefreshOverrideTypes>;

/**
 * Says what an override applies to, while `RefreshOverrideTypes` says what it does, as in
 * `suppress` for a `pairing`.
 */
export const RefreshOverrideScopes = {
  LEAGUE: 'league',
  PAIRING: 'pairing',
} as const;
export type RefreshOverrideScopes = ValueOf<typeof RefreshOverrideScopes>;

// Events and popups

export const firebaseEventTypes = namedByValue('contestPromotionsUpdated', 'loyaltyUserChanged');
/**
 * Starts with a lower case letter, although it is both a table and a type like its neighbors.
 */
export type firebaseEventTypes = ValueOf<typeof firebaseEventTypes>;

/**
 * Shares no string with `firebaseEventTypes`, so an event name alone tells which table it belongs
 * to. A new name has to stay distinct for that to hold.
 */
export const InternalEventTypes = namedByValue(
  'deviceLocationChanged',
  'multiLineEntrySubmitted',
  'wheelsEntrySubmitted',
  'invalidQuestionForUser',
);
export type InternalEventTypes = ValueOf<typeof InternalEventTypes>;

export const PopupTypes = {
  LEVEL_TAKEOVER: 'levelTakeover',
  GENERAL: 'general',
} as const;
export type PopupTypes = ValueOf<typeof PopupTypes>;

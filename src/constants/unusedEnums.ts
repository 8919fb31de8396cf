/** Constants that the app doesn't use yet. To use one, move it to another file, such as `schema.ts`. */
import {Products} from './edition';
import apps from './editionApps.json';
import {createEnum} from './enums';

/**
 * The keys of the JSON file differ from the product names, so each scheme is picked by hand:
 * 'tessel' reads the entry `sports_tessel`, and 'wimbleharl' reads 'wimble-harl', which needs
 * brackets because of its hyphen. A lookup by product name would work for `zarn_dfs` alone.
 */
export const ProductUrlSchemes = {
  [Products.zarn_dfs]: apps.zarn_dfs.scheme,
  [Products.tessel]: apps.sports_tessel.scheme,
  [Products.wimbleharl]: apps['wimble-harl'].scheme,
};

/**
 * 'native' isn't a value of React Native's `Platform.OS`. It is a key for `Platform.select`, which
 * falls back to it on platforms other than the web.
 */
export const Platforms = {
  IOS: 'ios',
  ANDROID: 'android',
  NATIVE: 'native',
  WINDOWS: 'windows',
  MACOS: 'macos',
  WEB: 'web',
} as const;

export const AUTH_ERROR_CODES = {
  EXPIRED_REFRESH_TOKEN: 'auth.3',
} as const;

/**
 * Compare these with `===`: 'player' is also the start of 'playerRange' and 'playerMultiLine', so
 * a prefix test would match three types.
 */
export const ChoiceTypes = createEnum('playerMultiLine', 'playerRange', 'player', 'gameScore', 'text');

export const SectionTypes = createEnum('singleSection', 'groupedQuestions', 'playerGrouping');

/**
 * These are texts, not booleans. 'no' is truthy, so an outcome has to be compared, not used as a
 * condition.
 */
export const BinaryOutcomeTypes = createEnum('yes', 'no');

export const ContestRestrictionTypes = createEnum('entrance', 'visibility');

export const ContestRestrictionImplementationTypes = createEnum(
  'entriesPerUser',
  'entriesDuplicatePlayersPerGame',
  'adminPreview',
  'entryFeesPerUserPerChoice',
);

export const ContestLobbyImageType = createEnum('standard', 'wide', 'levels');

/**
 * 'inactive' contains 'active', so a substring test would match both.
 */
export const HeroStatus = createEnum('active', 'inactive');

/**
 * Has the same texts as `QuestionScope` and `EntryScope` below. At run time a scope doesn't show
 * which of the three it came from.
 */
export const LeaderboardScope = createEnum('full', 'basic');

export const RewardSubTypes = createEnum('wheels');

export const RewardNavigationActions = createEnum('deposit', 'contest');

export const LevelThresholds = createEnum('global', 'multiLine', 'squad', 'wheels');

/**
 * The texts are in upper case, while `DepositMethod` has 'paysafe' and 'paypal', so the two can't
 * be compared directly. They don't cover the same set either: 'USD' has no deposit method, and
 * 'moneyline' has no wallet type.
 */
export const WalletType = createEnum('USD', 'PAYSAFE', 'PAYPAL');

export const TransactionValueMapType = createEnum('cents', 'points', 'bonusFunds', 'rewards');

export const BonusFundStatus = createEnum('available', 'used', 'expired');

export const TransactionStatuses = createEnum('pending', 'completed', 'failed', 'invalid');

/**
 * A refund or a rejection is a type of its own, separate from 'deposit' and 'withdrawal', so a
 * filter for one of those texts leaves it out.
 */
export const PaymentTransactionTypes = createEnum(
  'deposit',
  'depositRefund',
  'withdrawal',
  'withdrawalRejected',
  'referral',
);

/**
 * A written-out table, because its keys and texts differ in case. With `createEnum`, the key is
 * the text itself.
 */
export const DepositMethod = {
  PAYSAFE: 'paysafe',
  PAYPAL: 'paypal',
  MONEYLINE: 'moneyline',
} as const;

/**
 * Differs by one letter from `ContestViews` in `services.ts`, whose texts are 'statusOnly' and
 * 'multiLine'. No text belongs to both, so a mix-up of the two imports gives a value that the
 * other doesn't list. `EntryView` below has the same three texts as this one.
 */
export const ContestView = createEnum('full', 'minimal', 'tracking');

export const EntryView = createEnum('full', 'minimal', 'tracking');

export const QuestionScope = createEnum('basic', 'full');

export const EntryScope = createEnum('basic', 'full');

export const UserView = createEnum('public');

export const SportdataView = createEnum('dfsBackend');

export const CacheControlScope = createEnum('PUBLIC', 'PRIVATE');

export const SSEChannels = createEnum('contestUpdates');

export const SSEvents = createEnum('cbeContestUpdated');

/** Golf tours. */
export const SubLeagues = {
  PGA: 'pga',
  PGA_CHAMPIONS_LEAGUE: 'champ',
  PGA_DP_WORLD_TOUR: 'euro',
  PGA_LIV: 'liv',
  PGA_LPGA: 'lpga',
  PGA_KORN_FERRY: 'pgad',
} as const;

/**
 * Has a single status, so it can tell whether a game is closed but doesn't name the other states.
 */
export const SportsGameStatus = createEnum('closed');

/**
 * Several texts look alike but are separate entries, such as 'FIELD_GOALS', 'FIELD_GOALS_MADE',
 * and 'MADE_FIELD_GOALS'. Take care when building a text from parts: 'MAP_3_HEADSHOTS' exists, but
 * maps 4 and 5 have only assists, deaths, and kills. Rounds are written in two ways, with digits
 * in 'ROUND_1_HOME_RUNS' and with words in 'ROUND_ONE_SCORE'.
 */
export const SportsDataStatistics = createEnum(
  'ACES',
  'ASSISTS',
  'ASSISTS_BY_TIME_IN_GAME',
  'ASSISTS_PER_GAME_AVG',
  'ATTACK_POINTS',
  'ATTEMPTED_FIELD_GOALS',
  'ATTEMPTED_THREE_POINTERS',
  'BALLS',
  'BASKETBALL_DAZUZAR_POINTS',
  'BIRDIES_OR_BETTER',
  'BLOCKS',
  'BLOCKS_AND_STEALS',
  'BLOCK_POINTS',
  'BREAKPOINTS_WON',
  'CARS_PASSED',
  'CORNER_KICKS',
  'CUMULATIVE_PAR_3_STROKES',
  'DEATHS',
  'DEFENSIVE_REBOUNDS',
  'DIGS',
  'DOUBLES',
  'DOUBLE_DOUBLES',
  'DOUBLE_FAULTS',
  'DRIVES',
  'EARNED_RUNS',
  'ERRORS',
  'ESPORTS_MAOB_DAZUZAR_POINTS',
  'ESPORTS_MOBA_DAZUZAR_POINTS',
  'DAZUZAR_POINTS',
  'FASTEST_LAPS',
  'FASTEST_VELOCITY_PITCH',
  'FIELD_GOALS',
  'FIELD_GOALS_MADE',
  'FIELD_GOALS_MISSED',
  'FIGHT_TIME_MINUTES',
  'FINISHING_POSITION',
  'FIRST_LEG_CHECKOUT_TOTAL',
  'FUMBLES',
  'FUMBLE_RECOVERED_TOUCHDOWNS',
  'GAMES_LOST',
  'GAMES_PLAYED',
  'GAMES_WON',
  'GOALS',
  'GOALS_ALLOWED',
  'GOALS_AND_ASSISTS',
  'GOALS_BY_TIME_IN_GAME',
  'HEADSHOTS',
  'HITS_ALLOWED',
  'HITS_AND_WALKS',
  'HITS_RUNS_RBIS',
  'HITTER_DAZUZAR_POINTS',
  'HITTER_STRIKEOUTS',
  'HITTER_WALKS',
  'HOLES_IN_ONE',
  'HOLES_PLAYED',
  'HOLES_WON',
  'HOME_RUNS',
  'HOT_DOGS_EATEN',
  'INTERCEPTIONS',
  'INTERCEPTIONS_THROWN',
  'INTERCEPTION_TOUCHDOWNS',
  'JABS_LANDED',
  'JABS_THROWN',
  'KICKER_EXTRA_POINTS',
  'KICKER_POINTS',
  'KICKOFF_RETURN_TOUCHDOWNS',
  'KICKOFF_RETURN_YARDS',
  'KILLS',
  'KNOCKDOWNS',
  'KNOCKOUTS',
  'LAPS_LED',
  'LONG_HOME_RUNS',
  'MADE_FIELD_GOALS',
  'MADE_FREE_THROWS',
  'MADE_THREE_POINTERS',
  'MAPS_1_AND_2_AND_3_ASSISTS',
  'MAPS_1_AND_2_AND_3_DEATHS',
  'MAPS_1_AND_2_AND_3_HEADSHOTS',
  'MAPS_1_AND_2_AND_3_KILLS',
  'MAPS_1_AND_2_ASSISTS',
  'MAPS_1_AND_2_DEATHS',
  'MAPS_1_AND_2_HEADSHOTS',
  'MAPS_1_AND_2_KILLS',
  'MAP_1_ASSISTS',
  'MAP_1_DEATHS',
  'MAP_1_HEADSHOTS',
  'MAP_1_KILLS',
  'MAP_2_ASSISTS',
  'MAP_2_DEATHS',
  'MAP_2_HEADSHOTS',
  'MAP_2_KILLS',
  'MAP_3_ASSISTS',
  'MAP_3_DEATHS',
  'MAP_3_HEADSHOTS',
  'MAP_3_KILLS',
  'MAP_4_ASSISTS',
  'MAP_4_DEATHS',
  'MAP_4_KILLS',
  'MAP_5_ASSISTS',
  'MAP_5_DEATHS',
  'MAP_5_KILLS',
  'OFFENSIVE_REBOUNDS',
  'PASSES',
  'PASSING_ATTEMPTS',
  'PASSING_COMPLETIONS',
  'PASSING_TOUCHDOWNS',
  'PASSING_YARDS',
  'PENALTY_CORNER_GOALS',
  'PENALTY_STROKE_GOALS',
  'PITCHER_DAZUZAR_POINTS',
  'PITCHING_OUTS',
  'PITCH_COUNT',
  'PLAYER_180S',
  'POINTS',
  'POINTS_AND_ASSISTS',
  'POINTS_AND_REBOUNDS',
  'POINTS_BY_TEAM',
  'POINTS_BY_TIME_IN_GAME',
  'POINTS_PER_GAME_AVG',
  'POINTS_REBOUNDS_ASSISTS',
  'POSITION',
  'POWER_PUNCHES_LANDED',
  'POWER_PUNCHES_THROWN',
  'PRICE',
  'PRICE_INCREASE',
  'PUNT_RETURN_TOUCHDOWNS',
  'PUNT_RETURN_YARDS',
  'RACE_POINTS',
  'RBI',
  'REBOUNDS',
  'REBOUNDS_AND_ASSISTS',
  'REBOUNDS_BY_TIME_IN_GAME',
  'REBOUNDS_PER_GAME_AVG',
  'RECEIVING_TOUCHDOWNS',
  'RECEIVING_YARDS',
  'RECEPTIONS',
  'ROUND_1_HIGHEST_EXIT_VELOCITY',
  'ROUND_1_HOME_RUNS',
  'ROUND_2_HOME_RUNS',
  'ROUND_3_HOME_RUNS',
  'ROUND_ONE_MONEYBALLS_MADE',
  'ROUND_ONE_SCORE',
  'ROUND_ONE_STARRYSHOTS_MADE',
  'ROUND_SCORE',
  'ROUND_THREE_MONEYBALLS_MADE',
  'ROUND_THREE_SCORE',
  'ROUND_THREE_STARRYSHOTS_MADE',
  'ROUND_TWO_MONEYBALLS_MADE',
  'ROUND_TWO_SCORE',
  'ROUND_TWO_STARRYSHOTS_MADE',
  'RUNS',
  'RUNS_ALLOWED',
  'RUSHING_ATTEMPTS',
  'RUSHING_TOUCHDOWNS',
  'RUSHING_YARDS',
  'SACKS',
  'SAVES',
  'SCORES',
  'SERVE_POINTS',
  'SERVICE_GAMES_LOST',
  'SETS_LOST',
  'SHOTS',
  'SHOTS_ON_GOAL',
  'SIGNIFICANT_STRIKES',
  'SINGLES',
  'STEALS',
  'STOLEN_BASES',
  'STRIKEOUTS',
  'STRIKES',
  'STROKES',
  'SUBMISSIONS',
  'TACKLES',
  'TACKLES_AND_ASSISTS',
  'TAKEDOWNS',
  'THREES_PER_GAME_AVG',
  'THREE_DART_AVERAGE',
  'TIME',
  'TOTAL_BASES',
  'TOTAL_BIRDIES',
  'TOTAL_BIRDIES_OR_BETTER',
  'TOTAL_BOGEYS',
  'TOTAL_BOGEYS_OR_WORSE',
  'TOTAL_DOUBLE_BOGEYS',
  'TOTAL_EAGLES',
  'TOTAL_HITS',
  'TOTAL_HOME_RUNS',
  'TOTAL_LEGS',
  'TOTAL_PARS_OR_BETTER',
  'TOTAL_POINTS_WON',
  'TOTAL_PUNCHES_LANDED',
  'TOTAL_PUNCHES_THROWN',
  'TOTAL_SCORE',
  'TOTAL_TOUCHDOWNS',
  'TOTAL_YARDS',
  'TOURNAMENT_SCORE',
  'TRIPLES',
  'TRIPLE_DOUBLES',
  'TURNOVERS',
  'WALKS',
);

/**
 * `STAT_LABEL` stands for 'statisticLabel', so the texts can't be derived by putting the keys in
 * lower case.
 */
export const StatNameTypes = {
  FULL: 'full',
  REGULAR: 'regular',
  SHORT: 'short',
  UNIT: 'unit',
  STAT_LABEL: 'statisticLabel',
} as const;

/*
 * Names the entries that code looks up for URLs, support contacts, and responsible gaming links.
 * The constant names are for the app's code, while the string values are the lookup keys. The two
 * often differ, so a value can't be derived from its name, and changing a value changes which
 * entry is found.
 */
import type {ValueOf} from './enums';

/** Keys of the URLs in the remote configuration. */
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
 * Accepts the values, such as "clientBackendUrl", and not the constant names, such as
 * `CLIENT_BACKEND`.
 */
export type ContentTypes = ValueOf<typeof ContentTypes>;

/**
 * Copy the values exactly: the first one ends in "Gaming" although its name says `GAMBLING`, and
 * the `PEN_` names have values that start with "pennsylvania".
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
/**
 * Separate from `ContentTypes`: the two tables share no values, so the compiler rejects a key from
 * the wrong one.
 */
export type ResponsibleGamingLinksEnum = ValueOf<typeof ResponsibleGamingLinksEnum>;

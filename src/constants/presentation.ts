/*
 * Defines the string options that UI code passes around, such as themes, alert kinds, and tabs.
 * Except for `URLTypes`, each table has a type of the same name that is the union of its values. A
 * prop typed this way accepts the table's member or the equal string literal, and a new table
 * entry widens the type automatically.
 */
import type {ValueOf} from './enums';

export const AppThemes = {
  LIGHT: 'light',
  DARK: 'dark',
} as const;
/**
 * Resolves to `'light' | 'dark'`. `as const` on the table is essential: without it, this would be
 * just `string`.
 */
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

export const PopupTypes = {
  LEVEL_TAKEOVER: 'levelTakeover',
  GENERAL: 'general',
} as const;
export type PopupTypes = ValueOf<typeof PopupTypes>;

export const Positions = {
  TOP: 'top',
  RIGHT: 'right',
  BOTTOM: 'bottom',
  LEFT: 'left',
} as const;
export type Positions = ValueOf<typeof Positions>;

/**
 * The values look like icon names rather than descriptions of the action: contacting support uses
 * "comment". Renaming a key is therefore independent of the icon.
 */
export const PressableIconTypes = {
  CONTACT_SUPPORT: 'comment',
  INFO: 'info',
  WH_HEADER: 'wimbleHarlHeaderIcon',
  SETTINGS: 'settings',
} as const;
export type PressableIconTypes = ValueOf<typeof PressableIconTypes>;

/**
 * Has no companion type, so annotations need `ValueOf<typeof URLTypes>`.
 */
export const URLTypes = {
  Internal: 'internal',
  External: 'external',
} as const;

export const ResponsibleGamingEnum = {
  LIMITS: 'limits',
  EXCLUSION: 'exclusion',
} as const;
export type ResponsibleGamingEnum = ValueOf<typeof ResponsibleGamingEnum>;

/**
 * Contains both values of `CommunityTabEnum`, so a community tab can be passed where a tracking
 * tab is expected, but not the other way around.
 */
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
 * Equal strings to the two matching tracking tabs. A bare "recentSpins" doesn't tell which tab bar
 * it came from.
 */
export const CommunityTabEnum = {
  RECENT_SPINS: 'recentSpins',
  RECENT_WINS: 'recentWins',
} as const;
export type CommunityTabEnum = ValueOf<typeof CommunityTabEnum>;

/** Whether the player is viewing their own entry or someone else's. */
export const EntryViewTypes = {
  SELF: 'self',
  OTHERS: 'others',
} as const;
export type EntryViewTypes = ValueOf<typeof EntryViewTypes>;

/**
 * `NEUTRAL` makes "no direction" an explicit value, so a two-way check for `UP` would treat it
 * like `DOWN`.
 */
export const ThresholdDirection = {
  UP: 'up',
  DOWN: 'down',
  NEUTRAL: 'neutral',
} as const;
export type ThresholdDirection = ValueOf<typeof ThresholdDirection>;

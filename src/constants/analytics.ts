/*
 * Names the fixed strings for install attribution, marketing links, analytics events, user
 * properties and feature flags. Tables with keys of their own are object literals with `as const`,
 * which keeps each value a literal type. Where only the values are listed, `createEnum` builds the
 * table. The types beside some tables are derived from them, so a new entry extends the type as
 * well.
 */
import {createEnum, type ValueOf} from './enums';

// Install attribution and marketing links

export const AttributionPartners = createEnum('appsflyer', 'branch', 'adjust');
export type AttributionPartners = ValueOf<typeof AttributionPartners>;

/**
 * Some values contain spaces, and those of the channels below also capitals, so use the members
 * instead of deriving a string from the key.
 */
export const BranchFeatures = {
  REFERRAL: 'referral',
  PAID_ADVERTISING: 'paid advertising',
  MARKETING: 'marketing',
} as const;

export const BranchChannels = {
  IN_APP_CHANNEL: 'app',
  EMAIL_NOTIFICATION: 'Email Notification',
} as const;

/**
 * These are the values of `af_status` in AppsFlyer's conversion data. They must match to the
 * letter, including the capital and the hyphen.
 */
export const AppsflyerInstallResponses = {
  nonOrganicInstall: 'Non-organic',
  organicInstall: 'Organic',
} as const;

export const AppsflyerStatus = createEnum('success', 'failure');

export const Currency = {
  usd: 'USD',
} as const;

// Analytics events and feature flags

export const GAEvents = {
  CONTACT_SUPPORT: 'contactSupport',
  DEPOSIT: 'deposit',
  DEPOSIT_PILL: 'deposit_deposit_pill',
  DEPOSIT_KEYBOARD_INPUT: 'deposit_keyboard_input',
  DUPLICATE_ENTRY_FEES_EXCEEDED_DISMISS: 'duplicate_entry_fees_exceeded_dismiss',
  DUPLICATE_ENTRY_FEES_EXCEEDED_CLEAR_PICKS: 'duplicate_entry_fees_exceeded_clear_picks',
  ENTRY: 'entry',
  ENTRY_FEE_PILL: 'entry_fee_pill',
  ENTRY_FEE_KEYBOARD_INPUT: 'entry_fee_keyboard_input',
  FIRST_DEPOSIT: 'first_deposit',
  HERO_CLICK: 'hero_click',
  INSUFFICIENT_FUNDS_CANCEL: 'insufficient_funds_cancel',
  INSUFFICIENT_FUNDS_EDIT_ENTRY: 'insufficient_funds_edit_entry',
  INSUFFICIENT_FUNDS_ADD_FUNDS: 'insufficient_funds_add_funds',
  LOGIN: 'login',
  LOGOUT: 'logout',
  NOTIFICATION_POP_UP_TRIGGERED: 'notification_pop_up_triggered',
  NOTIFICATION_SETTINGS_TAP: 'notification_settings_tap',
  OPEN_NATIVE_NOTIFICATIONS_SETTINGS_FAILURE: 'open_native_notification_setting_failure',
  PICKEM_LOBBY_CONTEST_ADVERTISEMENT_CLICK: 'pickEm_lobby_advertisement_click',
  USER_VERIFICATION: 'userVerification',
  REFRESH_ENTRY: 'refresh_entry',
  REFRESH_ENTRIES: 'refresh_entries',
  REFRESH_ENTRY_HISTORY: 'refresh_entry_history',
  SIGN_UP: 'sign_up',
  SQUAD_CLEAR_SELECTIONS: 'squad_clear_selections',
  SQUAD_THRESHOLDS_CHANGED: 'squad_thresholds_changed',
  VIEW_ENTRY: 'view_entry',
  VIEW_RECENT_WINS_ENTRY: 'view_recent_wins_entry',
  VIEW_RECENT_SPINS_ENTRY: 'view_recent_spins_entry',
  WHEELS_SKIP_ANIMATION: 'wheels_skip_animation',
  WHEELS_RESULTS_SPIN_AGAIN: 'wheels_results_spin_again',
  WHEELS_RESULTS_SPIN_AGAIN_CANCEL: 'wheels_results_spin_again_cancel',
  WHEELS_RESULTS_SPIN_AGAIN_YES: 'wheels_results_spin_again_yes',
  WHEELS_RESULTS_DIFFERENT_AMOUNT: 'wheels_results_different_amount',
  WHEELS_RESULTS_CLOSE: 'wheels_results_close',
  WHEELS_UNABLE_TO_LOAD: 'wheels_unable_to_load',
  WHEELS_RESTRICTIONS_LOCATION: 'wheels_restrictions_location',
  WITHDRAWAL: 'withdrawal',
  REQUESTED_APP_TRACKING_PERMISSION: 'requested_app_tracking_permission',
} as const;
/**
 * Accepts only the listed event strings. They can't be computed from the keys: `DEPOSIT_PILL` is
 * `deposit_deposit_pill`, and `SIGN_UP` is in snake case while `CONTACT_SUPPORT` is
 * `contactSupport`. Google Analytics tells events apart by name, so a changed value counts as a
 * new event.
 */
export type GAEvents = ValueOf<typeof GAEvents>;

/**
 * Keys and values differ here too: `PUSH_NOTIFICATIONS` is `marketingPush`.
 */
export const GAUserProperty = {
  AUTH_METHOD: 'authMethod',
  HAS_DEPOSITED: 'hasDeposited',
  HAS_PLAYED: 'hasPlayed',
  HAS_PLAYED_FTP: 'hasPlayedFTP',
  HAS_WITHDRAWN: 'hasWithdrawn',
  IS_VERIFIED: 'isVerified',
  PUSH_NOTIFICATIONS: 'marketingPush',
  ROLE: 'role',
  APP_TRACKING_STATUS: 'appTrackingStatus',
} as const;
export type GAUserProperty = ValueOf<typeof GAUserProperty>;

export const UserPersona = {
  ADMIN: 'admin',
  INTERNAL_TESTER: 'internalTester',
  PLAYER: 'player',
  DEV: 'dev',
} as const;

/**
 * Remote Config looks parameters up by their exact name, so this has to equal the key that is set
 * up in Firebase.
 */
export const FirebaseRemoteConfigKeys = createEnum('ungatedLobbyAccess');

/*
 * Fixed texts for services, contest views, and refresh overrides. Except for `Services`, each
 * constant has a type of the same name, so one import serves both as a value and as a type.
 */
import {createEnum, type ValueOf} from './enums';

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

export const ContestViews = createEnum('statusOnly', 'multiLine');
export type ContestViews = ValueOf<typeof ContestViews>;

/**
 * Without `as const`, both values would be typed as `string`, and the type below could no longer
 * tell 'force' from other texts.
 */
export const RefreshOverrideTypes = {
  FORCE: 'force',
  SUPRESS: 'suppress',
} as const;
export type RefreshOverrideTypes = ValueOf<typeof RefreshOverrideTypes>;

export const RefreshOverrideScopes = {
  LEAGUE: 'league',
  PAIRING: 'pairing',
} as const;
export type RefreshOverrideScopes = ValueOf<typeof RefreshOverrideScopes>;

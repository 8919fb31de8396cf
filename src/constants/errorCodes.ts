/** Backend error codes that need special handling. */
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
  INSUFFICIENT_FUNDS: 'contest.43',
  DUPLICATE_ENTRY_MAX_ENTRY_FEE_EXCEEDED: 'contest.165',
  SELECTIONS_THRESHOLDS_CHANGED: 'contest.184',
  ODDS_MOVED: 'contest.195',
  ENTRY_FEE_BELOW_MINIMUM: 'contest.112',
  ENTRY_FEE_ABOVE_MAXIMUM: 'contest.113',
  ENTRY_FEE_ABOVE_OWN_LIMIT: 'contest.107',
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

/** Errors for a rejected location token. The app then requests a new one. */
export const rejectedLocationErrors: readonly string[] = ['contest.54', 'contest.130', 'payments.34'];

/** Errors that make the app refetch the picks, odds, and fee limits. */
export const outdatedEntryErrors: readonly string[] = [
  ErrorCodesEnum.QUESTION_SUSPENDED,
  ErrorCodesEnum.QUESTION_LOCKED,
  ErrorCodesEnum.ODDS_MOVED,
  ErrorCodesEnum.ENTRY_FEE_BELOW_MINIMUM,
  ErrorCodesEnum.ENTRY_FEE_ABOVE_MAXIMUM,
  ErrorCodesEnum.ENTRY_FEE_ABOVE_OWN_LIMIT,
];

/** Errors that make the app deselect the reward and refetch all rewards. */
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

/** Errors that leave the outcome of a payment unknown. The player may have been charged. */
export const unknownOutcomeErrors: readonly unknown[] = [
  'payments.0',
  'localErrors.entryStillPending',
  'localErrors.withdrawalUnconfirmed',
];

/** Errors whose title is generic, such as "Error". Their banners show the more specific `content` text instead. */
export const genericTitleErrors: readonly unknown[] = [
  'usr.72',
  'localErrors.supportUnavailable',
  'localErrors.paysafeGenericError',
  'localErrors.paysafeClientTokenFailure',
  'localErrors.paysafeCardTokenFailure',
  'localErrors.depositPageFailure',
  'localErrors.invalidPaymentCardInputs',
];

import type {ValueOf} from './enums';

export const PaymentMethod = {
  NEW_CARD: 'newCard',
  EXISTING_CARD: 'walletCard',
  PAYPAL: 'payPal',
  ACH: 'ach',
  VENMO: 'venmo',
  MONEYLINE: 'moneyline',
} as const;
export type PaymentMethod = ValueOf<typeof PaymentMethod>;

export const TransactionDescriptions = {
  DEPOSIT_CARD: 'Card Deposit',
  DEPOSIT_PAYPAL: 'Paypal Deposit',
} as const;

/** Messages from the card form's web page. */
export const PaySafeFormResponses = {
  VIEW_HEIGHT: 'webViewHeight',
  INPUT_FOCUS: 'inputFocus',
  SHOW_CVV_INFO: 'showCVVInfo',
  UNSUPPORTED_CARD_TYPE: 'unsupportedCardType',
  INPUTS_VALID: 'inputsValid',
  INPUTS_INVALID: 'inputsInvalid',
  INPUT_FORM_CREATION_ERROR: 'inputsSetupFailure',
  CARD_TOKEN_FAILURE: 'tokenFailure',
  CARD_TOKEN_SUCCESS: 'tokenSuccess',
} as const;

export const PaySafeErrors = {
  INPUTS_INVALID: 'localErrors.paysafeGenericError',
  INPUT_FORM_CREATION_ERROR: 'localErrors.paySafeLoadFailure',
  CARD_TOKEN_FAILURE: 'localErrors.paysafeCardTokenFailure',
  CLIENT_TOKEN_FAILURE: 'localErrors.paysafeClientTokenFailure',
} as const;
export type PaySafeErrors = ValueOf<typeof PaySafeErrors>;

export const PayPalErrors = {
  PAGE_LOAD_FAILURE: 'localErrors.paypalApproveLoadFailure',
  ERROR_REDIRECT: 'localErrors.paypalApproveLoadFailure',
  CREATE_ORDER_ERROR: 'localErrors.paypalApproveLoadFailure',
} as const;
export type PayPalErrors = ValueOf<typeof PayPalErrors>;

/** Messages from the web page for bank and Venmo payments. */
export const MoneylineStatus = {
  ERROR: 'error',
  COMPLETE: 'complete',
  EXIT: 'exit',
  /** The player has interacted with the page. Sent by our injected script. */
  USED: 'used',
} as const;
export type MoneylineStatus = ValueOf<typeof MoneylineStatus>;

/**
 * The withdrawal configuration uses the keys, such as `PAYPAL`. Withdrawal requests use the values, such as `paypal`.
 */
export const WithdrawalMethods = {
  PAYPAL: 'paypal',
  PAYSAFE: 'paysafe',
  INTERCHECKS: 'interchecks',
  FULLY_REFUNDED: 'fullyRefunded',
  MONEYLINE: 'moneyline',
} as const;
export type WithdrawalMethods = ValueOf<typeof WithdrawalMethods>;

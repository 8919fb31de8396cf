import type {PaymentAccountType, PaymentCardTypes, PaymentMethodType, PaySafeEnv} from '@/constants/schema';

import type {Cents, DateTime, OpenEnum, Paged} from './common';
import type {UserDepositRestrictions} from './user';

export type WalletBalance = {
  currentBalance: Cents;
  bonusBalance: Cents;
  withdrawableBalance: Cents;
};

/** An amount that is missing here keeps its last known value. */
export type WalletBalanceResponse = {[amount in keyof WalletBalance]?: Cents};

export type WalletTransaction = {
  _id: string;
  description: string;
  date: DateTime;
  amount: Cents;
};

export type TransactionHistoryResponse = Paged<{transactions: WalletTransaction[]}>;

export type WalletCard = {
  /** Also names the card as the account of a withdrawal. */
  _id: string;
  cardType: OpenEnum<PaymentCardTypes>;
  lastDigits?: string;
  /** Month from 1 to 12, year with four digits. */
  cardExpiry?: {month: number; year: number};
};

export type AmountLimits = {min: Cents; max: Cents};

export type DepositMethodSettings = {
  isEnabled?: boolean;
  isFeatured?: boolean;
  priority?: number;
  /** Texts in place of the client's own. */
  title?: string;
  subtitle?: string;
};

/** A method without settings is not offered. */
export type DepositMethods = {
  MONEYLINE?: {ach?: DepositMethodSettings; venmo?: DepositMethodSettings};
  PAYSAFE?: {credit_card?: DepositMethodSettings; debit_card?: DepositMethodSettings};
  PAYPAL?: {paypal?: DepositMethodSettings};
};

/** Settings of the payment provider's hosted card fields. */
export type PaysafeConfig = {
  paysafeToken: string;
  paysafeEnv: OpenEnum<PaySafeEnv>;
  acceptedCards?: OpenEnum<PaymentCardTypes>[];
  acceptedDebitCards?: OpenEnum<PaymentCardTypes>[];
  /** Saved cards of these brands ask for the security code at every deposit. */
  additionalCVVInputRequired?: OpenEnum<PaymentCardTypes>[];
};

export type DepositConfiguration = {
  depositConfig?: {
    userWalletCardsLimit?: number;
    defaultDepositAmounts?: Cents[];
    depositLimit?: Partial<AmountLimits>;
    depositMethods?: DepositMethods;
  };
  walletCards?: WalletCard[];
  userDepositRestrictions?: UserDepositRestrictions;
  paysafeConfig?: PaysafeConfig;
};

export type WithdrawalMethodSettings = {
  isEnabled: boolean;
  /** Offered only to players whose identity is verified. */
  requiresVerification?: boolean;
  priority?: number;
  isFastest?: boolean;
  timeframe?: string;
  acceptedCards?: OpenEnum<PaymentCardTypes>[];
};

/** Only debit cards are read beyond their number. */
export type WithdrawalAccounts = {
  [account in PaymentAccountType]?: {
    [method in PaymentMethodType]?: method extends 'debit_card' ? WalletCard[] : unknown[];
  };
};

export type WithdrawalConfiguration = {
  limits: AmountLimits;
  withdrawalMethods: {
    [account in PaymentAccountType]?: {[method in PaymentMethodType]?: WithdrawalMethodSettings};
  };
  withdrawalAccounts: WithdrawalAccounts;
};

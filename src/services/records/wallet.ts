import type {PaymentAccountType, PaymentCardTypes, PaymentMethodType, PaySafeEnv} from '@/constants/schema';

import type {Cents, DateTime, OpenEnum, Paged} from './common';
import type {UserDepositRestrictions} from './user';

export type WalletBalance = {
  currentBalance: Cents;
  bonusBalance: Cents;
  withdrawableBalance: Cents;
};

/** Missing amounts keep their previous value. */
export type WalletBalanceResponse = {[amount in keyof WalletBalance]?: Cents};

export type WalletTransaction = {
  _id: string;
  description: string;
  date: DateTime;
  amount: Cents;
};

export type TransactionHistoryResponse = Paged<{transactions: WalletTransaction[]}>;

export type WalletCard = {
  /** Also the `paymentMethodId` for withdrawals to this card. */
  _id: string;
  cardType: OpenEnum<PaymentCardTypes>;
  lastDigits?: string;
  /** `month` is from 1 to 12. `year` has four digits. */
  cardExpiry?: {month: number; year: number};
};

export type AmountLimits = {min: Cents; max: Cents};

export type DepositMethodSettings = {
  isEnabled?: boolean;
  isFeatured?: boolean;
  priority?: number;
  /** `title` and `subtitle` override the default labels. */
  title?: string;
  subtitle?: string;
};

/** Methods without settings aren't available to the player. */
export type DepositMethods = {
  MONEYLINE?: {ach?: DepositMethodSettings; venmo?: DepositMethodSettings};
  PAYSAFE?: {credit_card?: DepositMethodSettings; debit_card?: DepositMethodSettings};
  PAYPAL?: {paypal?: DepositMethodSettings};
};

/** Settings for the card fields hosted by Paysafe. */
export type PaysafeConfig = {
  paysafeToken: string;
  paysafeEnv: OpenEnum<PaySafeEnv>;
  acceptedCards?: OpenEnum<PaymentCardTypes>[];
  acceptedDebitCards?: OpenEnum<PaymentCardTypes>[];
  /** Saved cards of these types require the CVV for each deposit. */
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
  /** Whether players must verify their identity first. */
  requiresVerification?: boolean;
  priority?: number;
  isFastest?: boolean;
  timeframe?: string;
  acceptedCards?: OpenEnum<PaymentCardTypes>[];
};

/** Saved accounts for withdrawals. The app uses only the debit card details. */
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

import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentTransactionStatuses, TransactionWalletType} from '@/constants/schema';

import type {Cents, OpenEnum} from './common';

export type SufficientFundsRequest = {
  /** Excludes bonus funds. */
  deductTypeOnly: boolean;
  /** Negative, because the amount would be deducted. */
  valueMap: {[wallet in TransactionWalletType]?: number};
};

export type SufficientFundsResponse = {sufficientFunds: boolean};

/** A deposit. */
export type PaymentTransaction = {
  _id: string;
  status: OpenEnum<PaymentTransactionStatuses>;
};

/** `status` may already say that the deposit was declined. Otherwise, poll the transaction with this ID. */
export type ChargeResponse = Pick<PaymentTransaction, '_id'> & Partial<PaymentTransaction>;

/** The player approves the payment at `approvalURL`. PayPal then redirects to one of the other URLs. */
export type PayPalOrder = {approvalURL: string; successURL: string; cancelURL: string};

export type MoneylineOrder = {secure_smart_token: string};

/** Amounts can be negative. The app displays their absolute values. */
export type WithdrawalRequest = {
  _id: string;
  /** Can differ from the requested method, for example if the whole amount is refunded. */
  method: OpenEnum<WithdrawalMethods>;
  totalAmount: Cents;
  /** The amount paid out with `method`. The rest is refunded to the accounts used for earlier deposits. */
  withdrawalAmount: Cents;
  refunds?: WithdrawalRefunds;
  /** Full URL of the payout page. */
  interchecksPaymentUIUrl?: string;
  /** Path on the payment host. The payout page redirects to it when the player is done. */
  interchecksSuccessUIUrl?: string;
  /** Token for the page where the player saves a bank or Venmo account. */
  smartToken?: string;
};

export type Refund = {amount: Cents};

export type CardRefund = Refund & {paymentMethodId: string; lastDigits: string};

export type WithdrawalRefunds = {
  creditCards?: CardRefund[];
  paypal?: Refund[];
  achs?: Refund[];
  venmos?: Refund[];
};

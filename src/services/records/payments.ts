import type {WithdrawalMethods} from '@/constants/payments';
import type {PaymentTransactionStatuses, TransactionWalletType} from '@/constants/schema';

import type {Cents, OpenEnum} from './common';

/** The wallet is asked about a deduction, so the amount is negative. */
export type SufficientFundsRequest = {
  /** Leaves bonus funds out. */
  deductTypeOnly: boolean;
  valueMap: {[wallet in TransactionWalletType]?: number};
};

export type SufficientFundsResponse = {sufficientFunds: boolean};

/** A deposit. */
export type PaymentTransaction = {
  _id: string;
  status: OpenEnum<PaymentTransactionStatuses>;
};

/** Names the transaction to follow until the deposit has settled. */
export type ChargeResponse = Pick<PaymentTransaction, '_id'>;

/** The addresses of the approval page and of where it may lead. */
export type PayPalOrder = {approvalURL: string; successURL: string; cancelURL: string};

export type MoneylineOrder = {secure_smart_token: string};

/** Amounts are signed: what is shown is their absolute value. */
export type WithdrawalRequest = {
  _id: string;
  /** May differ from the method that was asked for. */
  method: OpenEnum<WithdrawalMethods>;
  totalAmount: Cents;
  /** The part that is paid out. The rest goes back to where deposits came from. */
  withdrawalAmount: Cents;
  refunds?: WithdrawalRefunds;
  /** Full address of the payout page. */
  interchecksPaymentUIUrl?: string;
  /** Path on the payment host that the payout page leads to. */
  interchecksSuccessUIUrl?: string;
  /** Opens the page that saves a bank or Venmo account. */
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

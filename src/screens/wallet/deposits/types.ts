import type {PaymentMethod} from '@/constants/payments';
import type {PaymentMethodType} from '@/constants/schema';
import type {ExistingIdsRequest} from '@/screens/shared/pendingPayments/fetchRecords';
import type {Decimal, OperationError} from '@/utils';

export type BankMethod = typeof PaymentMethod.ACH | typeof PaymentMethod.VENMO;

/** Payment methods on the deposit screen. New cards have their own form. */
export type DepositScreenMethod =
  BankMethod | typeof PaymentMethod.PAYPAL | typeof PaymentMethod.EXISTING_CARD;

export type CardCategory = typeof PaymentMethodType.CREDIT_CARD | typeof PaymentMethodType.DEBIT_CARD;

export type NewCardDeposit = {
  paymentMethod: typeof PaymentMethod.NEW_CARD;
  /** Single-use token. */
  cardToken: string;
  holderName?: string;
};

export type DepositFailure = {
  /** Undefined if the player has already seen an error message. */
  error?: Pick<OperationError, 'errorCode'>;
  exitDepositScreen?: boolean;
};

/** Snapshot of a deposit, taken when the player presses the button. */
export type Deposit = {
  /** In cents. */
  amount: Decimal;
  playerId: string;
  paymentMethod: PaymentMethod;
  /** Whether the deposit was started from the card form instead of the deposit screen. */
  isFromCardForm: boolean;
  /** IDs of the player's existing transactions, used to recognize the new one. */
  existingIds: ExistingIdsRequest;
};

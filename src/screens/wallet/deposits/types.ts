import type {PaymentMethod} from '@/constants/payments';
import type {PaymentMethodType} from '@/constants/schema';
import type {ExistingIdsRequest} from '@/screens/shared/pendingPayments/fetchRecords';
import type {Decimal, OperationError} from '@/utils';

export type BankMethod = typeof PaymentMethod.ACH | typeof PaymentMethod.VENMO;

/** Payment methods that start a deposit from the deposit screen. New cards are charged from the card form. */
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
  /** Whether the player started the deposit on the card form, which covers the deposit screen. */
  isFromCardForm: boolean;
  /** IDs of the player's earlier transactions. They help to recognize the new one. */
  existingIds: ExistingIdsRequest;
};

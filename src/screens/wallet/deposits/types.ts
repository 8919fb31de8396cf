import type {PaymentMethod} from '@/constants/payments';
import type {PaymentMethodType} from '@/constants/schema';
import type {DepositResult} from '@/navigation';
import type {ExistingIds} from '@/screens/shared/pendingPayments/fetchRecords';
import type {Decimal, OperationError} from '@/utils';

export type BankMethod = typeof PaymentMethod.ACH | typeof PaymentMethod.VENMO;

/** What one press on the deposit screen itself pays with. */
export type DepositScreenMethod =
  BankMethod | typeof PaymentMethod.PAYPAL | typeof PaymentMethod.EXISTING_CARD;

export type CardCategory = typeof PaymentMethodType.CREDIT_CARD | typeof PaymentMethodType.DEBIT_CARD;

export type NewCardDeposit = {
  paymentMethod: typeof PaymentMethod.NEW_CARD;
  /** Good for one charge. */
  cardToken: string;
  holderName?: string;
};

export type DepositFailure = {
  /** Without one the player has been told already. */
  error?: Pick<OperationError, 'errorCode'>;
  exitDepositScreen?: boolean;
};

/** What a press was for, however long it takes. */
export type Deposit = {
  /** In cents. */
  amount: Decimal;
  playerId: string;
  paymentMethod: PaymentMethod;
  /** Pressed on a screen above the deposit screen. */
  isFromForm: boolean;
  /** The player's transactions at the press. */
  earlier: ExistingIds;
};

/** What the player is told in the end. */
export type DepositOutcome = {success: DepositResult} | DepositFailure;

import type {PaymentMethod} from '@/constants/payments';
import type {OperationError} from '@/utils';

export type BankMethod = typeof PaymentMethod.ACH | typeof PaymentMethod.VENMO;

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

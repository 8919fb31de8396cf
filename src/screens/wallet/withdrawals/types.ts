import type {Decimal, OperationError} from '@/utils';

/** Callbacks for the outcomes of a withdrawal. `WithdrawFunds` provides them. */
export type WithdrawalHandlers = {
  /** Shows the success banner and returns to `WithdrawFunds`. */
  onSuccess: (componentId: string) => unknown;
  /** Shows the error. The current screen stays open. */
  onError: (error?: OperationError) => unknown;
  /** Shows the error, if there is one, and returns to `WithdrawFunds`. */
  onCancel: (error?: OperationError | null) => unknown;
};

/** Props shared by all screens that continue a withdrawal request. */
export type WithdrawalInputs = WithdrawalHandlers & {
  withdrawalRequestId: string;
  /** In cents. */
  totalAmount: Decimal;
};

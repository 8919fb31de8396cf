import type {Decimal, OperationError} from '@/utils';

/** How a withdrawal can end. The screen that it began on shows itself again then, and says what there is to say. */
export type WithdrawalHandlers = {
  onSuccess: (componentId: string) => unknown;
  /** The page stays. */
  onError: (error?: OperationError) => unknown;
  onCancel: (error?: OperationError | null) => unknown;
};

/** What every page of a withdrawal is given; amounts are in cents. */
export type WithdrawalInputs = WithdrawalHandlers & {
  withdrawalRequestId: string;
  totalAmount: Decimal;
};

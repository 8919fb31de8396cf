import {usePaymentService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

type RequestOptions = {controller?: AbortController};

/**
 * Fetches the status of a deposit. Bank and Venmo deposits are identified by the provider's payment identifier, all
 * others by their transaction ID.
 */
export function useTransaction() {
  const paymentService = usePaymentService();
  const {getTransaction, isLoading} = useOperation({
    getTransaction: ({
      userId = getSignedInUserId(),
      ...request
    }: RequestOptions & {userId?: string; transactionId: string}) =>
      paymentService.getTransaction({userId, ...request}),
  });
  const {getTransactionByTransactionId} = useOperation({
    getTransactionByTransactionId: (request: RequestOptions & {pnmPaymentIdentifier: string}) =>
      paymentService.getTransactionByTransactionId({userId: getSignedInUserId(), ...request}),
  });
  return {getTransaction, getTransactionByTransactionId, isLoading};
}

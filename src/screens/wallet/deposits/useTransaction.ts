import {usePaymentService} from '@/services';
import {getSignedInUserId} from '@/store';
import {useOperation} from '@/utils';

type Read = {controller?: AbortController};

/** Reads how far a deposit has come. Bank and Venmo payments are known by their provider's identifier only. */
export function useTransaction() {
  const paymentService = usePaymentService();
  const {getTransaction, isLoading} = useOperation({
    getTransaction: ({
      userId = getSignedInUserId(),
      ...read
    }: Read & {userId?: string; transactionId: string}) => paymentService.getTransaction({userId, ...read}),
  });
  const {getTransactionByTransactionId} = useOperation({
    getTransactionByTransactionId: (read: Read & {pnmPaymentIdentifier: string}) =>
      paymentService.getTransactionByTransactionId({userId: getSignedInUserId(), ...read}),
  });
  return {getTransaction, getTransactionByTransactionId, isLoading};
}

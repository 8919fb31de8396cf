import {usePaymentService} from '@/services';
import {signedInUserId} from '@/store';
import {useOperation} from '@/utils';

type Read = {controller?: AbortController};

/** Reads how far a deposit has come. Bank and Venmo payments are known by their provider's identifier only. */
export function useTransaction() {
  const paymentService = usePaymentService();
  const {getTransaction, isLoading} = useOperation({
    getTransaction: ({userId = signedInUserId(), ...read}: Read & {userId?: string; transactionId: string}) =>
      paymentService.getTransaction({userId, ...read}),
  });
  const {getTransactionByTransactionId} = useOperation({
    getTransactionByTransactionId: (read: Read & {pnmPaymentIdentifier: string}) =>
      paymentService.getTransactionByTransactionId({userId: signedInUserId(), ...read}),
  });
  return {getTransaction, getTransactionByTransactionId, isLoading};
}

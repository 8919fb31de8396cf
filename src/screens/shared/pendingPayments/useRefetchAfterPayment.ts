import {useFetchRewards} from '@/screens/promotions/useFetchRewards';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import type {PendingPayment} from '@/store/payments';

import {useFetchNewEntry} from '../entrySubmission/useFetchNewEntry';
import {fetchWithRetry} from '../fetchWithRetry';
import type {PaymentLookup} from './paymentLookup';

/** Returns a function that refetches the data affected by a settled payment. */
export function useRefetchAfterPayment() {
  const {fetchNewEntry} = useFetchNewEntry();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const {getRewards} = useFetchRewards();

  return (payment: PendingPayment, lookup: PaymentLookup) => {
    const entry = payment.kind === 'entry' ? payment : undefined;
    // An accepted entry uses up its reward, and a rejected entry returns it.
    if (entry) void fetchWithRetry(getRewards);

    // The balance and the entry were already fetched when the player saw the success message.
    const hasSeenSuccessMessage = payment.reportedStatus === 'completed';
    if (hasSeenSuccessMessage) return;
    void fetchWithRetry(fetchWalletBalance);
    const {recordId} = lookup;
    if (entry && recordId) void fetchNewEntry({contestId: entry.contestId, entryId: recordId});
  };
}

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

    // Fetch the balance even if the player has already seen a success message. At that time, the client backend may
    // still have returned the old balance.
    void fetchWithRetry(fetchWalletBalance);
    if (entry && lookup.recordId) {
      void fetchNewEntry({
        contestId: entry.contestId,
        entryId: lookup.recordId,
        entryStatus: lookup.entry?.entryStatus,
      });
    }
  };
}

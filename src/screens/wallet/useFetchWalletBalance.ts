import {useClientBackendService} from '@/services';
import {getSignedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {createRequestOrder, useOperation} from '@/utils';

/** Shared by all screens, because they all write the balance to the same place in the store. */
const startRequest = createRequestOrder();

/** Fetches a player's balance and saves it in the store. Stale responses are dropped. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    /** After a payment, call this with `fetchWithRetry`. The old balance would suggest that nothing was paid. */
    fetchWalletBalance: async (userId = getSignedInUserId()) => {
      const request = startRequest();
      const balance = await clientBackendService.getUserBalance({userId});
      if (!request.accept()) return;
      dispatch(setUserBalance(balance));
    },
  });
}

import {useClientBackendService} from '@/services';
import {getSignedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {createRequestOrder, useOperation} from '@/utils';

/** Shared by all screens, so a stale response can't overwrite a newer balance. */
const startRequest = createRequestOrder();

/** Fetches a player's balance and saves it in the store. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    /** Use `fetchWithRetry` after a payment, because the old balance would suggest that nothing was paid. */
    fetchWalletBalance: async (userId = getSignedInUserId()) => {
      const request = startRequest();
      const balance = await clientBackendService.getUserBalance({userId});
      if (!request.accept()) return;
      dispatch(setUserBalance(balance));
    },
  });
}

import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {useOperation} from '@/utils';

/** Reads a player's balance into the store, from where every screen shows it. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    fetchWalletBalance: async (userId = signedInUserId()) => {
      dispatch(setUserBalance(await clientBackendService.getUserBalance({userId})));
    },
  });
}

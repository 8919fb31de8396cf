import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {type Outcome, useRequest} from '@/utils';

/** Reads a player's balance into the store, from where every screen shows it. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const fetchWalletBalance = (userId?: string): Promise<Outcome> =>
    request(async () => {
      const player = signedInUserId();
      const balance = await clientBackendService.getUserBalance({userId: userId ?? player});
      if (signedInUserId() === player) dispatch(setUserBalance(balance));
      return {error: null};
    });

  return {fetchWalletBalance, isLoading};
}

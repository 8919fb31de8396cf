import {useClientBackendService} from '@/services';
import {getSignedInUserId, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {createRequestOrder, useOperation} from '@/utils';

/** Many screens read the one balance. */
const beginRead = createRequestOrder();

/** Reads a player's balance into the store, from where every screen shows it. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  return useOperation({
    /** After a payment within `untilAnswered`: the old balance would deny it. */
    fetchWalletBalance: async (userId = getSignedInUserId()) => {
      const turn = beginRead();
      const balance = await clientBackendService.getUserBalance({userId});
      if (!turn.accept()) return;
      dispatch(setUserBalance(balance));
    },
  });
}

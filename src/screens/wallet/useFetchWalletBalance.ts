import {useState} from 'react';

import {useClientBackendService} from '@/services';
import {selectUserId, store, useAppDispatch} from '@/store';
import {setUserBalance} from '@/store/user';
import {handleNetworkError} from '@/utils/errors';

/** Reads a player's balance into the store, from where every screen shows it. */
export function useFetchWalletBalance() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const fetchWalletBalance = async (userId = selectUserId(store.getState())) => {
    setIsLoading(true);
    try {
      const {currentBalance, bonusBalance, withdrawableBalance} = await clientBackendService.getUserBalance({
        userId,
      });
      dispatch(setUserBalance({currentBalance, bonusBalance, withdrawableBalance}));
      return {error: null};
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  };

  return {fetchWalletBalance, isLoading};
}

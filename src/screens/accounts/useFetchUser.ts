import {useState} from 'react';

import {baseConfig} from '@/constants/edition';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {useClientBackendService, useMMPService, useUserService} from '@/services';
import type {User} from '@/services/records';
import {selectUserId, store, useAppDispatch} from '@/store';
import {setHasDeposited, setHasPlayed} from '@/store/settings';
import {setUser} from '@/store/user';
import {crashlyticsSetUserIdAndLoginStatus, handleNetworkError} from '@/utils/errors';

/** Refreshes what the client knows of the signed-in player, and tells outside services who that is. */
export function useFetchUser() {
  const userService = useUserService();
  const clientBackendService = useClientBackendService();
  const mmpService = useMMPService();
  const dispatch = useAppDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const identify = async ({_id, profile}: User) => {
    mmpService.setUserId(_id);
    await liveChat.updateUser({
      email: profile?.email?.address,
      name: profile?.username,
      customAttributes: {app: baseConfig.intercomAppName},
    });
    await marketingLinks.setIdentity(_id);
    crashlyticsSetUserIdAndLoginStatus(_id);
  };

  const fetchUser = async () => {
    setIsLoading(true);
    try {
      const userId = selectUserId(store.getState());
      const [{user}, {deposits, paidEntries}] = await Promise.all([
        userService.getUser(),
        clientBackendService.getUserStats({userId}),
      ]);
      // By now another player may be signed in, or nobody: then this is not theirs.
      if (selectUserId(store.getState()) !== userId) return {error: null};

      dispatch(setUser(user));
      // False, since null would mean that nobody knows yet.
      dispatch(setHasDeposited({hasDeposited: deposits?.lastDepositDate ?? false}));
      dispatch(setHasPlayed({hasPlayed: paidEntries?.lastEntryDate ?? null}));
      await identify(user);
      return {error: null};
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  };

  return {fetchUser, isLoading};
}

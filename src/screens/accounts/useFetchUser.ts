import {useState} from 'react';

import {useNotificationPermissions} from '@/app/navigation';
import {baseConfig} from '@/constants/edition';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {useClientBackendService, useMMPService, useUserService} from '@/services';
import type {User} from '@/services/records';
import {signedInUserId, useAppDispatch} from '@/store';
import {setHasDeposited, setHasPlayed} from '@/store/settings';
import {setUser} from '@/store/user';
import {crashlyticsSetUserIdAndLoginStatus, handleNetworkError} from '@/utils';

/** Refreshes what the client knows of the signed-in player, and tells outside services who that is. */
export function useFetchUser() {
  const userService = useUserService();
  const clientBackendService = useClientBackendService();
  const mmpService = useMMPService();
  const {handleUserNotificationStatus} = useNotificationPermissions();
  const dispatch = useAppDispatch();
  const [isLoading, setIsLoading] = useState(false);

  const identify = async ({_id, profile}: User) => {
    mmpService.setUserId(_id);
    await liveChat.updateUser({
      email: profile?.email?.address,
      name: profile?.username,
      customAttributes: {app: baseConfig.intercomAppName},
    });
    // The chat may take its time, and the player may have logged out meanwhile.
    if (signedInUserId() !== _id) return;
    await marketingLinks.setIdentity(_id);
    crashlyticsSetUserIdAndLoginStatus(_id);
  };

  const fetchUser = async () => {
    setIsLoading(true);
    const userId = signedInUserId();
    // Later another player may be signed in, or nobody: then the reply is not theirs.
    const isStillSignedIn = () => signedInUserId() === userId;
    let consent: boolean | undefined;
    try {
      const [{user}, {deposits, paidEntries}] = await Promise.all([
        userService.getUser(),
        clientBackendService.getUserStats({userId}),
      ]);
      if (!isStillSignedIn()) return {error: null};

      consent = user.profile?.consent?.marketingPush;
      dispatch(setUser(user));
      // False, since null would mean that nobody knows yet.
      dispatch(setHasDeposited({hasDeposited: deposits?.lastDepositDate ?? false}));
      dispatch(setHasPlayed({hasPlayed: paidEntries?.lastEntryDate ?? null}));
      setIsLoading(false);
      await identify(user);
      return {error: null};
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      if (isStillSignedIn()) void handleUserNotificationStatus(consent);
      setIsLoading(false);
    }
  };

  return {fetchUser, isLoading};
}

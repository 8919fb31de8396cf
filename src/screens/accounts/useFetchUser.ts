import {baseConfig} from '@/constants/edition';
import {useNotificationConsent} from '@/navigation';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {retryIfPlayerDataChanged} from '@/screens/shared/retryIfPlayerDataChanged';
import {useClientBackendService, useMMPService, useUserService} from '@/services';
import type {User} from '@/services/records';
import {isSignedInAs, createPlayerGuard, getSignedInUserId, useAppDispatch} from '@/store';
import {setHasDeposited, setHasPlayed} from '@/store/settings';
import {setUser} from '@/store/user';
import {crashlyticsSetUserIdAndLoginStatus, useOperation} from '@/utils';

/** Refreshes what the client knows of the signed-in player, and tells outside services who that is. */
export function useFetchUser() {
  const userService = useUserService();
  const clientBackendService = useClientBackendService();
  const mmpService = useMMPService();
  const {handleUserNotificationStatus} = useNotificationConsent();
  const dispatch = useAppDispatch();

  const {identify} = useOperation({
    identify: async ({_id, profile}: User) => {
      mmpService.setUserId(_id);
      await liveChat.updateUser({
        email: profile?.email?.address,
        name: profile?.username,
        customAttributes: {app: baseConfig.intercomAppName},
      });
      // The chat may take its time, and the player may have logged out meanwhile.
      if (!isSignedInAs(_id)) return;
      await marketingLinks.setIdentity(_id);
      crashlyticsSetUserIdAndLoginStatus(_id);
    },
  });

  const operation = useOperation({
    loadUser: async () => {
      const [{user}, {deposits, paidEntries}] = await retryIfPlayerDataChanged(() =>
        Promise.all([
          userService.getUser(),
          clientBackendService.getUserStats({userId: getSignedInUserId()}),
        ]),
      );
      dispatch(setUser(user));
      // False, since null would mean that nobody knows yet.
      dispatch(setHasDeposited({hasDeposited: deposits?.lastDepositDate ?? false}));
      dispatch(setHasPlayed({hasPlayed: paidEntries?.lastEntryDate ?? null}));
      return {user};
    },
  });

  const fetchUser = async () => {
    const player = createPlayerGuard();
    const {user, error} = await operation.loadUser();
    // An outside service that fails is no reason to read the player again.
    if (user) await identify(user);
    if (player.isSignedIn()) void handleUserNotificationStatus(user?.profile?.consent?.marketingPush);
    return {error};
  };

  return Object.assign(operation, {fetchUser});
}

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
import {crashlyticsSetUserIdAndLoginStatus, reportError, useOperation} from '@/utils';

/** Fetches the signed-in player's data and identifies the player to third-party SDKs. */
export function useFetchUser() {
  const userService = useUserService();
  const clientBackendService = useClientBackendService();
  const mmpService = useMMPService();
  const {handleUserNotificationStatus} = useNotificationConsent();
  const dispatch = useAppDispatch();

  const userOperation = useOperation({
    loadUser: async () => {
      const [{user}, {deposits, paidEntries}] = await retryIfPlayerDataChanged(() =>
        Promise.all([
          userService.getUser(),
          clientBackendService.getUserStats({userId: getSignedInUserId()}),
        ]),
      );
      dispatch(setUser(user));
      // If the player has never made a deposit, store `false`, because `null` means "unknown".
      dispatch(setHasDeposited({hasDeposited: deposits?.lastDepositDate ?? false}));
      dispatch(setHasPlayed({hasPlayed: paidEntries?.lastEntryDate ?? null}));
      return {user};
    },
  });

  const identifyToSdks = async ({_id, profile}: User) => {
    mmpService.setUserId(_id);
    await liveChat.updateUser({
      email: profile?.email?.address,
      name: profile?.username,
      customAttributes: {app: baseConfig.intercomAppName},
    });
    // The player may have logged out in the meantime.
    if (!isSignedInAs(_id)) return;
    await marketingLinks.setIdentity(_id);
    crashlyticsSetUserIdAndLoginStatus(_id);
  };

  const fetchUser = async () => {
    const playerGuard = createPlayerGuard();
    const {user, error} = await userOperation.loadUser();
    // Don't return SDK errors. Otherwise, callers would fetch the user again.
    if (user) await identifyToSdks(user).catch(reportError);
    if (playerGuard.isSignedIn()) {
      void handleUserNotificationStatus(user?.profile?.consent?.marketingPush);
    }
    return {error};
  };

  return Object.assign(userOperation, {fetchUser});
}

import {GAUserProperty} from '@/constants/analytics';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import {createPlayerGuard, getSignedInUserId} from '@/store';
import {useOperation, withTimeout} from '@/utils';

export type ExclusionYears = 1 | 2 | 3;

/** An excluded player must not stay signed in because this is never answered. */
const consentLimit = 5000;

/** Keeps the player from playing, which nobody can undo. Marketing ends too, even if the exclusion fails. */
export function useSelfExcludeUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  return useOperation({
    selfExcludeUser: async ({limit}: {limit: ExclusionYears}) => {
      const player = createPlayerGuard();

      const failure = await userService.selfExcludeUser({limit}).then(
        () => undefined,
        (reason: unknown) => ({reason}),
      );
      player.assertSignedIn();
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, 'false');
      await withTimeout(userService.updateConsent({marketingPush: false}), consentLimit).catch(() => {});
      // An exclusion may end the session by itself.
      if (getSignedInUserId() || failure) player.assertSignedIn();
      if (failure) throw failure.reason;
    },
  });
}

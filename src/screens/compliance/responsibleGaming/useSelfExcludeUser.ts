import {GAUserProperty} from '@/constants/analytics';
import {endConsentPause} from '@/navigation';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import {createPlayerGuard, getSignedInUserId} from '@/store';
import {useOperation, withTimeout} from '@/utils';

export type ExclusionYears = 1 | 2 | 3;

/** Timeout in milliseconds. Kept short, because the player isn't logged out until this request ends. */
const consentTimeout = 5000;

/**
 * Blocks the player from playing for `limit` years, which can't be undone. Also turns off marketing notifications, even
 * if the exclusion fails.
 */
export function useSelfExcludeUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  return useOperation({
    selfExcludeUser: async ({limit}: {limit: ExclusionYears}) => {
      const player = createPlayerGuard();

      let failure: {cause: unknown} | undefined;
      try {
        await userService.selfExcludeUser({limit});
      } catch (cause) {
        failure = {cause};
      }
      player.assertSignedIn();
      // Prevents notifications from turning on again when the device allows them.
      endConsentPause();
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, 'false');
      await withTimeout(userService.updateConsent({marketingPush: false}), consentTimeout).catch(() => {});

      // A successful exclusion may end the session, which isn't an error.
      const hasSessionEnded = !getSignedInUserId();
      if (!failure && hasSessionEnded) return;
      player.assertSignedIn();
      if (failure) throw failure.cause;
    },
  });
}

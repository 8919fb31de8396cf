import {GAUserProperty} from '@/constants/analytics';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import {signedInUserId} from '@/store';
import {PlayerChangedError, useOperation, withinTime} from '@/utils';

export type ExclusionYears = 1 | 2 | 3;

/** An excluded player must not stay signed in because this is never answered. */
const consentLimit = 5000;

/** Keeps the player from playing, which nobody can undo. Marketing ends too, even if the exclusion fails. */
export function useSelfExcludeUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  return useOperation({
    selfExcludeUser: async ({limit}: {limit: ExclusionYears}) => {
      const player = signedInUserId();
      const checkPlayer = () => {
        if (signedInUserId() !== player) throw new PlayerChangedError();
      };

      const [exclusion] = await Promise.allSettled([userService.selfExcludeUser({limit})]);
      checkPlayer();
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, 'false');
      await withinTime(userService.updateConsent({marketingPush: false}), consentLimit).catch(() => {});
      checkPlayer();
      if (exclusion.status === 'rejected') throw exclusion.reason;
    },
  });
}

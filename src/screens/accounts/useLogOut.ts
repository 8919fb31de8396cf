import {setOnboardingRoot} from '@/app/navigation';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {useGoogleAnalyticsService, useMMPService, useNetworkingService} from '@/services';
import {resetAllStateAction, useAppDispatch} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus} from '@/utils';

/** Ends the session on this device; the backend isn't asked. */
export function useLogOut() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const networkingService = useNetworkingService();
  const dispatch = useAppDispatch();

  const steps = [
    () => liveChat.logout(),
    () => crashlyticsSetUserIdAndLoginStatus(),
    () => googleAnalyticsService.logout(),
    () => marketingLinks.logout(),
    () => mmpService.clearUserId(),
    () => dispatch(resetAllStateAction()),
    setOnboardingRoot,
    () => networkingService.clearLocationHeader(),
  ];

  const logOut = () =>
    steps.forEach(async step => {
      try {
        await step();
      } catch {
        // Whatever fails, the player is logged out.
      }
    });

  return {logOut};
}

import {setOnboardingRoot} from '@/app/navigation/roots';
import {crashReports} from '@/platform/crashReports';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {googleAnalyticsService} from '@/services/GoogleAnalyticsService';
import {mmpService} from '@/services/MMPService';
import {resetAllStateAction, store} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus, recordFailure} from '@/utils/errors';

/** Ends a session that the server no longer accepts, and forgets the player wherever the client named them. */
export function forceLogout(reason: unknown) {
  store.dispatch(resetAllStateAction());
  setOnboardingRoot();
  crashReports.log('Networking Error logged user out');
  recordFailure(reason);

  const forgetPlayer = [
    () => liveChat.logout(),
    () => googleAnalyticsService.logout(),
    () => marketingLinks.logout(),
    () => mmpService.clearUserId(),
    () => crashlyticsSetUserIdAndLoginStatus(),
  ];
  forgetPlayer.forEach(async forget => {
    try {
      await forget();
    } catch {
      // One service that fails keeps no other from forgetting the player.
    }
  });
}

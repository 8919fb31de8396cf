import {setOnboardingRoot} from '@/app/navigation';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {navigation} from '@/platform/navigation';
import {googleAnalyticsService} from '@/services/GoogleAnalyticsService';
import {mmpService} from '@/services/MMPService';
import {networkingService} from '@/services/networking';
import {resetAllStateAction, store} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus} from '@/utils/errors';

const steps = [
  () => liveChat.logout(),
  () => crashlyticsSetUserIdAndLoginStatus(),
  () => googleAnalyticsService.logout(),
  () => marketingLinks.logout(),
  () => mmpService.clearUserId(),
  () => store.dispatch(resetAllStateAction()),
  setOnboardingRoot,
  // Popups and banners lie above any root, and these spoke to the player.
  () => navigation.dismissAllOverlays(),
  () => networkingService.clearLocationHeader(),
];

/** Ends the session on this device and forgets the player wherever the client named them. */
export function endSession() {
  steps.forEach(async step => {
    try {
      await step();
    } catch {
      // Whatever fails, the player is logged out.
    }
  });
}

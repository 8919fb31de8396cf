import {setOnboardingRoot} from '@/navigation';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {navigation} from '@/platform/navigation';
import {googleAnalyticsService} from '@/services/GoogleAnalyticsService';
import {mmpService} from '@/services/MMPService';
import {networkingService} from '@/services/networking';
import {resetAllStateAction, store} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus} from '@/utils';

type Step = () => unknown;

/** Whatever fails, the steps after it are taken. */
function takeAll(steps: Step[]) {
  steps.forEach(async step => {
    try {
      await step();
    } catch {
      // The player is gone all the same.
    }
  });
}

/** Forgets the player on this device and wherever the client named them. */
export function clearPlayerData() {
  takeAll([
    () => liveChat.logout(),
    () => crashlyticsSetUserIdAndLoginStatus(),
    () => googleAnalyticsService.logout(),
    () => marketingLinks.logout(),
    () => mmpService.clearUserId(),
    () => store.dispatch(resetAllStateAction()),
    () => networkingService.clearLocationHeader(),
  ]);
}

export function endSession() {
  clearPlayerData();
  takeAll([
    setOnboardingRoot,
    // Popups and banners lie above any root, and these spoke to the player.
    () => navigation.dismissAllOverlays(),
  ]);
}

import {setOnboardingRoot} from '@/navigation';
import {liveChat} from '@/platform/liveChat';
import {marketingLinks} from '@/platform/marketingLinks';
import {navigation} from '@/platform/navigation';
import {googleAnalyticsService} from '@/services/GoogleAnalyticsService';
import {mmpService} from '@/services/MMPService';
import {networkingService} from '@/services/networking';
import {resetAllStateAction, store} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus} from '@/utils';

/** Runs all steps in parallel so that a slow one doesn't delay the others. */
function runStepsIgnoringErrors(steps: (() => unknown)[]) {
  steps.forEach(async step => {
    try {
      await step();
    } catch {
      // A failed step must not prevent the logout.
    }
  });
}

/** Removes the player's data from the app and from third-party SDKs. */
export function clearPlayerData() {
  runStepsIgnoringErrors([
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
  runStepsIgnoringErrors([
    setOnboardingRoot,
    // Changing the root screen doesn't close popups or banners.
    () => navigation.dismissAllOverlays(),
  ]);
}

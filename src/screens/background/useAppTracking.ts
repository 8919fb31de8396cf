import {useEffect} from 'react';

import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {appTracking} from '@/platform/appTracking';
import {useGoogleAnalyticsService} from '@/services';
import {isIOS} from '@/utils';

const isTrackingPromptEnabled = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Returns the tracking permission without showing the OS prompt. */
export const getAppTrackingStatus = () => appTracking.check();

/** Shows the OS prompt for tracking if the player hasn't decided yet. Then calls `callback`. */
export function useAppTracking(callback: () => void = () => {}) {
  const googleAnalyticsService = useGoogleAnalyticsService();

  useEffect(() => {
    const requestTracking = async () => {
      const hasPrompt = isIOS() && isTrackingPromptEnabled;
      if (hasPrompt && (await appTracking.check()) === 'denied') {
        const status = await appTracking.request();
        void googleAnalyticsService.logEvent(GAEvents.REQUESTED_APP_TRACKING_PERMISSION, {status});
      }
      callback();
    };
    // Doesn't call `callback` after an error, because it could open a second OS prompt on top of this one.
    requestTracking().catch(() => {});
    // Runs only when the screen mounts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
}

import {useEffect} from 'react';

import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {appTracking} from '@/platform/appTracking';
import {useGoogleAnalyticsService} from '@/services';
import {isIOS} from '@/utils';

const isTrackingPromptEnabled = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Returns the tracking permission without showing the system prompt. */
export const getAppTrackingStatus = () => appTracking.check();

/** Asks for tracking permission if the player hasn't decided yet. Then calls `callback`. */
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
    // Don't call `callback` after an error. It could open another prompt while the tracking prompt is still visible.
    requestTracking().catch(() => {});
    // Only run on mount.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
}

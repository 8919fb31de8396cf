import {useEffect} from 'react';

import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {appTracking} from '@/platform/appTracking';
import {useGoogleAnalyticsService} from '@/services';
import {isIOS} from '@/utils';

const asksForTracking = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Reads the permission without asking for it. */
export const getAppTrackingStatus = () => appTracking.check();

/** Asks for the tracking permission where it is due, and goes on once that is answered. */
export function useAppTracking(callback: () => void = () => {}) {
  const googleAnalyticsService = useGoogleAnalyticsService();

  useEffect(() => {
    const ask = async () => {
      if (isIOS() && asksForTracking && (await appTracking.check()) === 'denied') {
        const status = await appTracking.request();
        void googleAnalyticsService.logEvent(GAEvents.REQUESTED_APP_TRACKING_PERMISSION, {status});
      }
      callback();
    };
    // Two questions of the system at once would hide one another, so a failure here leads to no further one.
    ask().catch(() => {});
    // Once for each screen.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
}

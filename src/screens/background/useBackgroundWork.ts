import {useEffect} from 'react';

import {useNotificationPrompt} from '@/navigation';
import {useResetPasswordNavigation} from '@/screens/accounts/useResetPasswordNavigation';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import {useMarketingPopup} from '@/screens/lobby/popups/useMarketingPopup';
import {useTrackPendingPayments} from '@/screens/shared/pendingPayments/useTrackPendingPayments';
import {useAppState} from '@/screens/shared/useAppState';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {selectUserPushNotificationsConsent, useIsSignedIn, useReduxSelector} from '@/store';
import {useDebouncedCallback} from '@/utils';

import {useBranchLinkCallbacks} from './useBranchLinkCallbacks';
import {useBranchSubscription} from './useBranchSubscription';
import {useFCMService} from './useFCMService';
import {useAppReviewPrompt} from './useAppReviewPrompt';
import {useUpdateGAUserProperties} from './useUpdateGAUserProperties';

/**
 * In milliseconds. Viewing a notification can switch the app to the background and back several times, but the tasks
 * should run only once.
 */
const debounceTime = 1000;

/** Runs the app's background tasks, such as handling links and push messages, while the tabs are mounted. */
export function useBackgroundWork({
  loadAppData,
  updateConfiguration,
}: {
  loadAppData: () => Promise<void>;
  updateConfiguration: () => Promise<void>;
}) {
  const {resetPasswordCallback} = useResetPasswordNavigation();
  const {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback} =
    useBranchLinkCallbacks();

  const {xpointCheck} = useXpoint();
  const isSignedIn = useIsSignedIn();

  const {prepareInAppNotificationRequest} = useNotificationPrompt();
  const pushConsent = useReduxSelector(selectUserPushNotificationsConsent);
  useEffect(() => {
    void prepareInAppNotificationRequest();
    // Run again when the player's consent loads or changes.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [pushConsent]);

  useUpdateGAUserProperties();
  useEffect(() => {
    if (isSignedIn) void xpointCheck({silent: true});
    // Once per sign-in is enough, because payments check the location again.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [isSignedIn]);
  useBranchSubscription([
    resetPasswordCallback,
    marketingDeepLinkCallback,
    referralCallback,
    appInstallAdvertisingCallback,
  ]);
  useFCMService();
  useMarketingPopup();
  useTrackPendingPayments();
  useRefetchOnReconnect(loadAppData, debounceTime);
  useAppState({onReturnToForeground: useDebouncedCallback(() => void updateConfiguration(), debounceTime)});
  useAppReviewPrompt(debounceTime);
}

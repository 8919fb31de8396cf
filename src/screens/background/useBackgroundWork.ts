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

/** Phones report several returns when the player only looks at a notification. */
const settlingTime = 1000;

/** What keeps the client up to date for as long as the tabs exist. */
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
  const consent = useReduxSelector(selectUserPushNotificationsConsent);
  useEffect(() => {
    void prepareInAppNotificationRequest();
    // Once it is known what the player has answered so far.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [consent]);

  useUpdateGAUserProperties();
  useEffect(() => {
    if (isSignedIn) void xpointCheck({silent: true});
    // Once for each player; a payment checks again.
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
  useRefetchOnReconnect(loadAppData, settlingTime);
  useAppState({onReturnToForeground: useDebouncedCallback(() => void updateConfiguration(), settlingTime)});
  useAppReviewPrompt(settlingTime);
}

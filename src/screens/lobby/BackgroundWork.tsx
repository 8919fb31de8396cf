import {useEffect} from 'react';

import {
  useAppState,
  useBranchLinkCallbacks,
  useBranchSubscription,
  useFCMService,
  useIsSignedIn,
  useMarketingPopup,
  useResetPasswordNavigation,
  useReviewApp,
  useUpdateGAUserProperties,
  useXpoint,
} from '@/operations';
import {SSEListener} from '@/realtime/SSEListener';
import {useDebounced} from '@/utils';

/** Phones report several returns when the player only looks at a notification. */
const settlingTime = 1000;

/** What keeps the client up to date for as long as the tabs exist. It shows nothing. */
export function BackgroundWork({loadAppData}: {loadAppData: () => Promise<void>}) {
  const {resetPasswordCallback} = useResetPasswordNavigation();
  const {marketingDeepLinkCallback, referralCallback, appInstallAdvertisingCallback} =
    useBranchLinkCallbacks();
  const {askForAppReview} = useReviewApp();

  const {xpointCheck} = useXpoint();
  const isSignedIn = useIsSignedIn();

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
  useAppState({
    onReturnToForeground: useDebounced(() => {
      void loadAppData();
      void askForAppReview();
    }, settlingTime),
  });

  return <SSEListener />;
}

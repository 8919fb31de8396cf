import {
  useAppState,
  useBranchLinkCallbacks,
  useBranchSubscription,
  useFCMService,
  useResetPasswordNavigation,
  useReviewApp,
  useUpdateGAUserProperties,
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

  useUpdateGAUserProperties();
  useBranchSubscription([
    resetPasswordCallback,
    marketingDeepLinkCallback,
    referralCallback,
    appInstallAdvertisingCallback,
  ]);
  useFCMService();
  useAppState({
    onReturnToForeground: useDebounced(() => {
      void loadAppData();
      void askForAppReview();
    }, settlingTime),
  });

  return <SSEListener />;
}

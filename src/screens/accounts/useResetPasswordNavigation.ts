import {goToResetPassword} from '@/navigation';
import type {MarketingLinkHandler} from '@/services/BranchService';
import {useIsSignedIn} from '@/store';

/** Returns a handler that opens the reset screen for the link in a password reset email. */
export function useResetPasswordNavigation() {
  const isSignedIn = useIsSignedIn();

  const resetPasswordCallback: MarketingLinkHandler = async ({params: {emailAddress, code}}) => {
    if (isSignedIn || !emailAddress || !code) return false;
    goToResetPassword({emailAddress, code});
    return true;
  };

  return {resetPasswordCallback};
}

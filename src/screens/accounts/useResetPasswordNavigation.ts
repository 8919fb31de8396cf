import {goToResetPassword} from '@/navigation';
import type {MarketingLinkHandler} from '@/services/BranchService';
import {useIsSignedIn} from '@/store';

/** Returns the handler for links in password reset emails. */
export function useResetPasswordNavigation() {
  const isSignedIn = useIsSignedIn();

  const resetPasswordCallback: MarketingLinkHandler = async ({params: {emailAddress, code}}) => {
    if (isSignedIn || !emailAddress || !code) return false;
    goToResetPassword({emailAddress, code});
    return true;
  };

  return {resetPasswordCallback};
}

import {goToResetPassword} from '@/navigation';
import type {MarketingLinkHandler} from '@/services/BranchService';
import {useIsSignedIn} from '@/store';

/** Takes visitors from the link in a reset e-mail to their new password. */
export function useResetPasswordNavigation() {
  const isSignedIn = useIsSignedIn();

  const resetPasswordCallback: MarketingLinkHandler = async ({params: {emailAddress, code}}) => {
    if (isSignedIn || !emailAddress || !code) return false;
    goToResetPassword({emailAddress, code});
    return true;
  };

  return {resetPasswordCallback};
}

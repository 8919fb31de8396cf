import {setNestedOnboardingRoot} from '@/app/navigation';
import {AuthenticationMethods} from '@/constants';
import {useAuthenticationService} from '@/services';
import {useRequest} from '@/utils';

import {useLogIn, type LogInOutcome} from './useLogIn';

/** Sets a new password and logs the player in with it. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  const {request, isLoading} = useRequest();

  const resetPassword = ({
    emailAddress,
    code,
    password,
  }: {
    emailAddress: string;
    code: string;
    password: string;
  }): Promise<LogInOutcome> =>
    request(async () => {
      await authenticationService.resetPassword({code, password});
      if (!emailAddress) {
        // Who came with a code alone has told nobody yet whose password it was.
        setNestedOnboardingRoot();
        return {success: true, error: null};
      }
      return logIn({method: AuthenticationMethods.EMAIL_PASSWORD, email: emailAddress, password});
    });

  return {resetPassword, isLoading};
}

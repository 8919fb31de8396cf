import {setNestedOnboardingRoot} from '@/app/navigation';
import {AuthenticationMethods} from '@/constants';
import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

import {useLogIn} from './useLogIn';

/** Sets a new password and logs the player in with it. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  return useOperation({
    resetPassword: async ({
      emailAddress,
      code,
      password,
    }: {
      emailAddress: string;
      code: string;
      password: string;
    }) => {
      await authenticationService.resetPassword({code, password});
      if (!emailAddress) {
        // Who came with a code alone has told nobody yet whose password it was.
        setNestedOnboardingRoot();
        return {success: true};
      }
      return logIn({method: AuthenticationMethods.EMAIL_PASSWORD, email: emailAddress, password});
    },
  });
}

import {useRef} from 'react';

import {AuthenticationMethods} from '@/constants/accounts';
import {setNestedOnboardingRoot} from '@/navigation';
import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

import {useLogIn} from './useLogIn';

/** Sets a new password and logs the player in with it. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  const accepted = useRef<{code: string; password: string}>(undefined);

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
      // A code counts once. Who tries again after a failed log-in has the new password already.
      if (accepted.current?.code !== code || accepted.current.password !== password) {
        await authenticationService.resetPassword({code, password});
        accepted.current = {code, password};
      }
      if (!emailAddress) {
        // Who came with a code alone has told nobody yet whose password it was.
        setNestedOnboardingRoot();
        return {success: true};
      }
      return logIn({method: AuthenticationMethods.EMAIL_PASSWORD, email: emailAddress, password});
    },
  });
}

import {useRef} from 'react';

import {AuthenticationMethods} from '@/constants/accounts';
import {setNestedOnboardingRoot} from '@/navigation';
import {useAuthenticationService} from '@/services';
import {isRefusal, useOperation} from '@/utils';

import {sendOnce} from './sendOnce';
import {useLogIn} from './useLogIn';

/** Sets a new password and logs the player in with it. */
export function useResetPassword() {
  const authenticationService = useAuthenticationService();
  const {logIn} = useLogIn();
  const accepted = useRef('');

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
      const change = JSON.stringify([code, password]);
      // A code counts once. Who tries again after a failed log-in has the new password already.
      const {doubt} =
        accepted.current === change
          ? {}
          : await sendOnce(code, () => authenticationService.resetPassword({code, password}));
      if (!doubt) accepted.current = change;
      if (!emailAddress) {
        // Who came with a code alone has told nobody yet whose password it was.
        setNestedOnboardingRoot();
        return {success: true};
      }
      const outcome = await logIn({
        method: AuthenticationMethods.EMAIL_PASSWORD,
        email: emailAddress,
        password,
      });
      if (doubt && isRefusal(outcome.error)) throw doubt;
      return outcome;
    },
  });
}

import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Tells whether an account has the address. */
export function useCheckEmail() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkEmail: ({email}: {email: string}) => authenticationService.checkEmail({email}),
  });
}

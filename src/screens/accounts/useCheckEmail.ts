import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Checks whether an email address already has an account. */
export function useCheckEmail() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkEmail: ({email}: {email: string}) => authenticationService.checkEmail({email}),
  });
}

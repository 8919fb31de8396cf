import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Checks whether an account uses an email address. */
export function useCheckEmail() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkEmail: ({email}: {email: string}) => authenticationService.checkEmail({email}),
  });
}

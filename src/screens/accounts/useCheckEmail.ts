import {useAuthenticationService} from '@/services';
import {useRequest} from '@/utils';

/** Tells whether an account has the address. */
export function useCheckEmail() {
  const authenticationService = useAuthenticationService();
  const {request, isLoading} = useRequest();

  const checkEmail = ({email}: {email: string}) => request(() => authenticationService.checkEmail({email}));

  return {checkEmail, isLoading};
}

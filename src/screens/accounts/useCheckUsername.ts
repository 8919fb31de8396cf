import {useAuthenticationService} from '@/services';
import {useRequest} from '@/utils';

/** Tells whether a name is taken, and whether the backend would accept it. */
export function useCheckUsername() {
  const authenticationService = useAuthenticationService();
  const {request, isLoading} = useRequest();

  const checkUsername = ({username}: {username: string}) =>
    request(() => authenticationService.checkUsername({username}));

  return {checkUsername, isLoading};
}

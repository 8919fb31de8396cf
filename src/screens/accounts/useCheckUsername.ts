import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Tells whether a name is taken, and whether the backend would accept it. */
export function useCheckUsername() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkUsername: ({username}: {username: string}) => authenticationService.checkUsername({username}),
  });
}

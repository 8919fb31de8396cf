import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Checks whether a username is taken (`exists`) and allowed (`valid`). */
export function useCheckUsername() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkUsername: ({username}: {username: string}) => authenticationService.checkUsername({username}),
  });
}

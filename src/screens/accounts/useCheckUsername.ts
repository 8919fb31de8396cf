import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Checks whether a username is allowed (`valid`) and whether it's already taken (`exists`). */
export function useCheckUsername() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    checkUsername: ({username}: {username: string}) => authenticationService.checkUsername({username}),
  });
}

import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setUsername} from '@/store/registration';
import {NetworkingError, useOperation} from '@/utils';

/** Requests an available random username. */
export function useGenerateUsername() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  return useOperation({
    generateUsername: async () => {
      const {username} = await authenticationService.generateUsername();
      if (!username) throw new NetworkingError({name: 'No username in the response', errorCode: 'usr.66'});
      dispatch(setUsername({username}));
      return {username};
    },
  });
}

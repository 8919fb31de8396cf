import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setUsername} from '@/store/registration';
import {NetworkingError, useOperation} from '@/utils';

/** Has the backend make up a free name. */
export function useGenerateUsername() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  return useOperation({
    generateUsername: async () => {
      const {username} = await authenticationService.generateUsername();
      if (!username) throw new NetworkingError({name: 'No name was made up', errorCode: 'usr.66'});
      dispatch(setUsername({username}));
      return {username};
    },
  });
}

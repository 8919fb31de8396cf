import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setUsername} from '@/store/registration';
import {useOperation} from '@/utils';

/** Has the backend make up a free name. */
export function useGenerateUsername() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  return useOperation({
    generateUsername: async () => {
      const reply = await authenticationService.generateUsername();
      dispatch(setUsername({username: reply.username}));
      return reply;
    },
  });
}

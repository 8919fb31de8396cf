import {useAuthenticationService} from '@/services';
import {useAppDispatch} from '@/store';
import {setUsername} from '@/store/registration';
import {useRequest} from '@/utils';

/** Has the backend make up a free name. */
export function useGenerateUsername() {
  const authenticationService = useAuthenticationService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const generateUsername = () =>
    request(async () => {
      const reply = await authenticationService.generateUsername();
      dispatch(setUsername({username: reply.username}));
      return reply;
    });

  return {generateUsername, isLoading};
}

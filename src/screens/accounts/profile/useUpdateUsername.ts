import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setUsername} from '@/store/user';
import {type Outcome, useRequest} from '@/utils';

/** Gives the signed-in player another name. */
export function useUpdateUsername() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const updateUsername = (username: string): Promise<Outcome<{success: true}>> =>
    request(async () => {
      const player = signedInUserId();
      await userService.updateUsername({username});
      if (signedInUserId() === player) {
        dispatch(setUsername({username}));
        void liveChat.updateUser({name: username});
      }
      return {success: true, error: null};
    });

  return {updateUsername, isLoading};
}

import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {useAppDispatch} from '@/store';
import {setUsername} from '@/store/user';
import {useOperation} from '@/utils';

/** Gives the signed-in player another name. */
export function useUpdateUsername() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  return useOperation({
    updateUsername: async (username: string) => {
      await userService.updateUsername({username});
      dispatch(setUsername({username}));
      void liveChat.updateUser({name: username});
      return {success: true};
    },
  });
}

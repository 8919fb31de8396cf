import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setEmail} from '@/store/user';
import {type Outcome, useRequest} from '@/utils';

/** Gives the account of a signed-in player another address. */
export function useUpdateEmail() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const updateEmail = (email: string): Promise<Outcome<{success: true}>> =>
    request(async () => {
      const player = signedInUserId();
      await userService.updateEmail({email});
      if (signedInUserId() === player) {
        dispatch(setEmail({email}));
        void liveChat.updateUser({email});
      }
      return {success: true, error: null};
    });

  return {updateEmail, isLoading};
}

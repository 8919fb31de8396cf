import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {useAppDispatch} from '@/store';
import {setReferralLink} from '@/store/settings';
import {setUsername} from '@/store/user';
import {ensureSaved, useOperation} from '@/utils';

/** Gives the signed-in player another name. */
export function useUpdateUsername() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const keep = (username: string) => {
    dispatch(setUsername({username}));
    // Links for friends may name whom they are credited to.
    dispatch(setReferralLink({url: ''}));
    void liveChat.updateUser({name: username});
    return {success: true};
  };

  const isMine = async (username: string) => {
    const {user} = await userService.getUser();
    return user.profile?.username === username;
  };

  return useOperation({
    updateUsername: async (username: string) => {
      await ensureSaved(userService.updateUsername({username}), () => isMine(username));
      return keep(username);
    },
    /** Whether the player has that name already, by an update whose answer got lost. */
    confirmPreviousUpdate: async (username: string) =>
      (await isMine(username)) ? keep(username) : {success: false},
  });
}

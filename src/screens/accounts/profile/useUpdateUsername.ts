import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {useAppDispatch} from '@/store';
import {setReferralLink} from '@/store/settings';
import {setUsername} from '@/store/user';
import {ensureSaved, useOperation} from '@/utils';

export function useUpdateUsername() {
  const userService = useUserService();
  const dispatch = useAppDispatch();

  const isUsernameSaved = async (username: string) => {
    const {user} = await userService.getUser();
    return user.profile?.username === username;
  };

  const storeUsername = (username: string) => {
    dispatch(setUsername({username}));
    // The referral link may contain the old username. The next share fetches a new one.
    dispatch(setReferralLink({url: ''}));
    void liveChat.updateUser({name: username});
    return {success: true};
  };

  return useOperation({
    updateUsername: async (username: string) => {
      await ensureSaved(userService.updateUsername({username}), () => isUsernameSaved(username));
      return storeUsername(username);
    },
    /** Succeeds if an earlier update saved this username but its response was lost. */
    confirmPreviousUpdate: async (username: string) => {
      if (!(await isUsernameSaved(username))) return {success: false};
      return storeUsername(username);
    },
  });
}

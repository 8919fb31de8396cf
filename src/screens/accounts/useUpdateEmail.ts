/*
 * Saves a new email address through the user service, and updates the store and the live chat only
 * once `ensureSaved` has resolved.
 */
import {liveChat} from '@/platform/liveChat';
import {useUserService} from '@/services';
import {useAppDispatch} from '@/store';
import {setEmail} from '@/store/user';
import {ensureSaved, useOperation} from '@/utils';

export function useUpdateEmail() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  return useOperation({
    updateEmail: async (email: string) => {
      await ensureSaved(userService.updateEmail({email}), async () => {
        const {user} = await userService.getUser();
        // Ignores case, so 'Jo' matches a saved 'jo'. A missing address gives undefined, which
        // never matches.
        return user.profile?.email?.address?.toLowerCase() === email.toLowerCase();
      });
      dispatch(setEmail({email}));
      void liveChat.updateUser({email});
      return {success: true};
    },
  });
}

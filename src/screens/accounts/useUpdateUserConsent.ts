import {useUserService} from '@/services';
import {useAppDispatch} from '@/store';
import {setConsent} from '@/store/user';
import {useOperation} from '@/utils';

/** Tells the backend whether the player wants marketing by text message. */
export function useUpdateUserConsent() {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  return useOperation({
    updatePhoneConsent: async (marketingPhone: boolean) => {
      await userService.updateConsent({marketingPhone});
      dispatch(setConsent({marketingPhone}));
      return {success: true};
    },
  });
}

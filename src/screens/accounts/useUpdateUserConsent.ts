import {useUserService} from '@/services';
import {useOperation} from '@/utils';

/** Saves whether the player agrees to receive marketing text messages. */
export function useUpdateUserConsent() {
  const userService = useUserService();
  return useOperation({
    updatePhoneConsent: async (marketingPhone: boolean) => {
      await userService.updateConsent({marketingPhone});
      return {success: true};
    },
  });
}

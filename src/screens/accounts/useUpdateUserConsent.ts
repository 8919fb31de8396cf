import {useUserService} from '@/services';
import {type Outcome, useRequest} from '@/utils';

/** Tells the backend whether the player wants marketing by text message. */
export function useUpdateUserConsent() {
  const userService = useUserService();
  const {request, isLoading} = useRequest();

  const updatePhoneConsent = (marketingPhone: boolean): Promise<Outcome<{success: true}>> =>
    request(async () => {
      await userService.updateConsent({marketingPhone});
      return {success: true, error: null};
    });

  return {updatePhoneConsent, isLoading};
}

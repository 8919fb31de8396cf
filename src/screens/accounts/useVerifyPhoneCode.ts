import {useAuthenticationService} from '@/services';
import {type Outcome, useRequest} from '@/utils';

/** Proves that a number belongs to the player. */
export function useVerifyPhoneCode() {
  const authenticationService = useAuthenticationService();
  const {request, isLoading} = useRequest();

  const verifyPhoneCode = (sent: {phoneNumber: string; code: string}): Promise<Outcome<{success: true}>> =>
    request(async () => {
      await authenticationService.verifyPhoneCode(sent);
      return {success: true, error: null};
    });

  return {verifyPhoneCode, isLoading};
}

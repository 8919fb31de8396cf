import {useAuthenticationService} from '@/services';
import {useOperation} from '@/utils';

/** Proves that a number belongs to the player. */
export function useVerifyPhoneCode() {
  const authenticationService = useAuthenticationService();
  return useOperation({
    verifyPhoneCode: async (sent: {phoneNumber: string; code: string}) => {
      await authenticationService.verifyPhoneCode(sent);
      return {success: true};
    },
  });
}

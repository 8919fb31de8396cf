import {useAuthenticationService, useUserService} from '@/services';
import {ensureSaved, useOperation} from '@/utils';

/** Proves that a number belongs to the player. */
export function useVerifyPhoneCode() {
  const authenticationService = useAuthenticationService();
  const userService = useUserService();
  return useOperation({
    verifyPhoneCode: async (sent: {phoneNumber: string; code: string}) => {
      const isAdded = async () => {
        const {number, verified} = (await userService.getUser()).user.profile?.phone ?? {};
        return verified === true && Boolean(number?.endsWith(sent.phoneNumber));
      };
      await ensureSaved(authenticationService.verifyPhoneCode(sent), isAdded, {verifyAfterRejection: true});
      return {success: true};
    },
  });
}

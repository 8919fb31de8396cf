/*
 * Sends the code through the authentication service and supplies a check that reads the account
 * back, so that `ensureSaved` can confirm the result.
 */
import {useAuthenticationService, useUserService} from '@/services';
import {ensureSaved, useOperation} from '@/utils';

/** Verifies a phone number with a code and adds it to the signed-in player's account. */
export function useVerifyPhoneCode() {
  const authenticationService = useAuthenticationService();
  const userService = useUserService();
  return useOperation({
    verifyPhoneCode: async (input: {phoneNumber: string; code: string}) => {
      const isNumberVerified = async () => {
        const {user} = await userService.getUser();
        const {number, verified} = user.profile?.phone ?? {};
        // Compares only the ending, so a saved '+15550100' matches an entered '5550100'. A missing
        // number counts as unverified.
        return verified === true && Boolean(number?.endsWith(input.phoneNumber));
      };
      await ensureSaved(authenticationService.verifyPhoneCode(input), isNumberVerified, {
        verifyAfterRejection: true,
      });
      return {success: true};
    },
  });
}

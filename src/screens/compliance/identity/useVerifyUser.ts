/*
 * Sends the player's identity details and records the outcome in the store and in analytics. A
 * failed request is followed by a look at the player's status, because the backend may have
 * verified them anyway.
 */
import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import type {IdentityDetails} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setHasAttemptedToVerify, setIsOutOfVerificationAttempts, setVerificationStatus} from '@/store/user';
import {ensureSaved, PlayerChangedError, useOperation} from '@/utils';

/**
 * `Object(cause)` lets the property be read even if `cause` is null or undefined.
 */
const isOutOfAttemptsError = (cause: unknown) =>
  Object(cause).errorCode === ErrorCodesEnum.USER_VERIFICATION_ERROR;

export function useVerifyUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();

  const fetchIsVerified = async () => {
    const {user} = await userService.getUser();
    return user.events?.identityVerification?.verified === true;
  };

  return useOperation({
    verifyUser: async (details: IdentityDetails) => {
      try {
        // Also checks the status after a rejection, since a retry is rejected if an earlier
        // attempt succeeded but its response was lost.
        await ensureSaved(userService.verifyUser(details), fetchIsVerified, {verifyAfterRejection: true});
      } catch (cause) {
        // After a change of player, these flags would be stored for the wrong one.
        if (!(cause instanceof PlayerChangedError)) {
          dispatch(setHasAttemptedToVerify());
          if (isOutOfAttemptsError(cause)) dispatch(setIsOutOfVerificationAttempts());
          void googleAnalyticsService.logVerificationAttempt(false);
        }
        throw cause;
      }
      dispatch(setVerificationStatus({verificationStatus: true}));
      void googleAnalyticsService.logVerificationAttempt(true);
      return {success: true};
    },
  });
}

import {ErrorCodesEnum} from '@/constants';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import type {IdentityDetails} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setHasAttemptedToVerify, setIsOutOfVerificationAttempts, setVerificationStatus} from '@/store/user';
import {PlayerChangedError, useOperation} from '@/utils';

const isLastAttempt = (cause: unknown) => Object(cause).errorCode === ErrorCodesEnum.USER_VERIFICATION_ERROR;

/** Has the signed-in player's identity checked, and notes how it went. */
export function useVerifyUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();
  return useOperation({
    verifyUser: async (details: IdentityDetails) => {
      try {
        await userService.verifyUser(details);
      } catch (cause) {
        if (!(cause instanceof PlayerChangedError)) {
          dispatch(setHasAttemptedToVerify());
          if (isLastAttempt(cause)) dispatch(setIsOutOfVerificationAttempts());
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

import {ErrorCodesEnum} from '@/constants/errorCodes';
import {useGoogleAnalyticsService, useUserService} from '@/services';
import type {IdentityDetails} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setHasAttemptedToVerify, setIsOutOfVerificationAttempts, setVerificationStatus} from '@/store/user';
import {isRefusal, PlayerChangedError, readLimit, useOperation, withinTime} from '@/utils';

const isLastAttempt = (cause: unknown) => Object(cause).errorCode === ErrorCodesEnum.USER_VERIFICATION_ERROR;

/** Has the signed-in player's identity checked, and notes how it went. */
export function useVerifyUser() {
  const userService = useUserService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();

  /** When only the answer got lost on its way, the player's record tells that they are verified. */
  const lookForAnswer = async (cause: unknown) => {
    if (isRefusal(cause) || cause instanceof PlayerChangedError) throw cause;
    const {user} = await withinTime(userService.getUser(), readLimit).catch(failure => {
      throw failure instanceof PlayerChangedError ? failure : cause;
    });
    if (!user.events?.identityVerification?.verified) throw cause;
  };

  return useOperation({
    verifyUser: async (details: IdentityDetails) => {
      try {
        await userService.verifyUser(details).catch(lookForAnswer);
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

import {openModalV2} from '@/app/navigation';
import {NAVIGATION_SCREENS} from '@/constants';
import {
  selectHasUserAttemptedToVerify,
  selectIdentityVerificationStatus,
  selectIsOutOfVerificationAttempts,
  signedInUserId,
  store,
} from '@/store';

import {fullScreenVerificationModalOptions} from './fullScreenVerificationModalOptions';

const {HOME, PHOTO_IDENTIFICATION_UPLOAD} = NAVIGATION_SCREENS.VERIFY_IDENTITY;

/**
 * The gate before every payment: the action runs at once for players who have proved who they are, and for others when
 * they have. Who gives up on that is never called back.
 */
export function useVerification<Arg = void, Result = void>({onSuccess}: {onSuccess: (arg: Arg) => Result}) {
  const verification = (arg: Arg): Result | undefined => {
    const state = store.getState();
    if (selectIdentityVerificationStatus(state)) return onSuccess(arg);

    if (selectIsOutOfVerificationAttempts(state)) {
      openModalV2({
        screen: PHOTO_IDENTIFICATION_UPLOAD,
        options: fullScreenVerificationModalOptions(PHOTO_IDENTIFICATION_UPLOAD),
      });
      return undefined;
    }

    const playerId = signedInUserId();
    openModalV2({
      screen: HOME,
      inputs: {
        hasAttemptedToVerify: selectHasUserAttemptedToVerify(state),
        onSuccess: () => (signedInUserId() === playerId ? onSuccess(arg) : undefined),
      },
      options: fullScreenVerificationModalOptions(HOME),
    });
    return undefined;
  };
  return {verification};
}

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, useNavigation, type ModalScreen} from '@/navigation';
import {navigation} from '@/platform/navigation';
import {retryIfPlayerDataChanged} from '@/screens/shared/retryIfPlayerDataChanged';
import {useUserService} from '@/services';
import {
  createPlayerGuard,
  selectHasUserAttemptedToVerify,
  selectIdentityVerificationStatus,
  selectIsOutOfVerificationAttempts,
  selectIsUserLoaded,
  store,
  useAppDispatch,
} from '@/store';
import {setUser} from '@/store/user';
import {useRunIfNotBusy, useOperation} from '@/utils';

import {fullScreenVerificationModalOptions} from './fullScreenVerificationModalOptions';

const {HOME, PHOTO_IDENTIFICATION_UPLOAD} = NAVIGATION_SCREENS.VERIFY_IDENTITY;

/**
 * The gate before every payment: the action runs at once for players who have proved who they are, and for others when
 * they have. Who gives up on that is never called back.
 */
export function useVerification<Arg = void, Result = void>({onSuccess}: {onSuccess: (arg: Arg) => Result}) {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const {isCurrentPage} = useNavigation();
  const {runIfNotBusy} = useRunIfNotBusy();
  const {runIfNotBusy: askOnce} = useRunIfNotBusy();
  const {loadPlayer, isLoading} = useOperation({
    loadPlayer: async () => {
      const {user} = await retryIfPlayerDataChanged(() => userService.getUser());
      dispatch(setUser(user));
    },
  });

  /**
   * The start may still be loading the record, or have failed to: nobody must prove a second time who they are. Who has
   * sent a document is verified by our support, which the client isn't told.
   */
  const verification = (arg: Arg) => {
    const state = store.getState();
    const isWaiting = selectIsOutOfVerificationAttempts(state) && !selectIdentityVerificationStatus(state);
    if (selectIsUserLoaded(state) && !isWaiting) return decide(arg);
    return runIfNotBusy(async () => {
      const {error} = await loadPlayer();
      if (error) showFailure(error);
      else if (isCurrentPage()) await decide(arg);
    });
  };

  /** Who presses twice, or the keyboard's key as well, would find a second form behind the payment. */
  const ask = (question: ModalScreen) =>
    askOnce(async () => {
      if (navigation.getTopScreen()?.name === question.screen) return;
      openModalV2(question);
      await navigation.waitForNavigation();
    });

  const decide = (arg: Arg): Result | undefined => {
    const state = store.getState();
    if (selectIdentityVerificationStatus(state)) return onSuccess(arg);

    if (selectIsOutOfVerificationAttempts(state)) {
      void ask({
        screen: PHOTO_IDENTIFICATION_UPLOAD,
        options: fullScreenVerificationModalOptions(PHOTO_IDENTIFICATION_UPLOAD),
      });
      return undefined;
    }

    const player = createPlayerGuard();
    void ask({
      screen: HOME,
      inputs: {
        hasAttemptedToVerify: selectHasUserAttemptedToVerify(state),
        onSuccess: () => (player.isSignedIn() ? onSuccess(arg) : undefined),
      },
      options: fullScreenVerificationModalOptions(HOME),
    });
    return undefined;
  };
  return {verification, isLoading};
}

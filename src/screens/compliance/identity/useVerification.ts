/*
 * Runs an action at once for a verified player and otherwise opens the modal that can get them
 * verified. If the stored data is missing or may be outdated, the player is loaded first and the
 * decision is made afterwards. The action is kept with its argument and handed to the form, which
 * can run it later.
 */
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
 * Returns a `verification` function that calls `onSuccess` if the player's identity is verified. Otherwise, it opens
 * the verification form first.
 */
export function useVerification<Arg = void, Result = void>({onSuccess}: {onSuccess: (arg: Arg) => Result}) {
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const {isCurrentPage} = useNavigation();
  // Loading and opening need separate busy states. A modal may be opened while the load is still
  // marked as busy, and a shared state would drop that call.
  const {runIfNotBusy: runIfNotLoading} = useRunIfNotBusy();
  const {runIfNotBusy: runIfNotOpening} = useRunIfNotBusy();
  const {loadPlayer, isLoading} = useOperation({
    loadPlayer: async () => {
      const {user} = await retryIfPlayerDataChanged(() => userService.getUser());
      dispatch(setUser(user));
    },
  });

  const verification = (arg: Arg) => {
    const state = store.getState();
    // Support verifies uploaded photo IDs without notifying the app, so the stored status may be outdated.
    const mayBeVerifiedBySupport =
      selectIsOutOfVerificationAttempts(state) && !selectIdentityVerificationStatus(state);
    // With loaded data this returns the result of `onSuccess` directly. After a load, the result
    // isn't passed on.
    if (selectIsUserLoaded(state) && !mayBeVerifiedBySupport) return runOrOpenVerification(arg);

    return runIfNotLoading(async () => {
      const {error} = await loadPlayer();
      if (error) showFailure(error);
      else if (isCurrentPage()) await runOrOpenVerification(arg);
    });
  };

  const runOrOpenVerification = (arg: Arg): Result | undefined => {
    // Read again, because a load may have changed the state since `verification` read it.
    const state = store.getState();
    if (selectIdentityVerificationStatus(state)) return onSuccess(arg);

    if (selectIsOutOfVerificationAttempts(state)) {
      void openModalOnce({
        screen: PHOTO_IDENTIFICATION_UPLOAD,
        options: fullScreenVerificationModalOptions(PHOTO_IDENTIFICATION_UPLOAD),
      });
      return undefined;
    }

    // Created when the form opens, so that the callback can't run for a player who signs in later.
    const player = createPlayerGuard();
    void openModalOnce({
      screen: HOME,
      inputs: {
        hasAttemptedToVerify: selectHasUserAttemptedToVerify(state),
        onSuccess: () => (player.isSignedIn() ? onSuccess(arg) : undefined),
      },
      options: fullScreenVerificationModalOptions(HOME),
    });
    return undefined;
  };

  /** Prevents a double tap from opening the modal twice. */
  const openModalOnce = (modal: ModalScreen) =>
    runIfNotOpening(async () => {
      if (navigation.getTopScreen()?.name === modal.screen) return;
      openModalV2(modal);
      // Keeps the busy state until the navigation has finished, so a second tap is dropped
      // meanwhile.
      await navigation.waitForNavigation();
    });

  return {verification, isLoading};
}

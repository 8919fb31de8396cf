import {GAUserProperty} from '@/constants/analytics';
import type {PermissionStatus} from '@/platform/permissions';
import {useGoogleAnalyticsService, useMMPService, useUserService} from '@/services';
import {selectPausedPushConsents, selectUserProfile, getSignedInUserId, store, useAppDispatch} from '@/store';
import {setPushConsentPaused} from '@/store/settings';
import {handleNetworkError} from '@/utils/errors';
import {ensureSaved} from '@/utils/ensureSaved';
import {useOperation} from '@/utils/useOperation';
import type {RequestResult} from '@/utils/useRequest';

import {
  areNotificationsAllowed,
  getConsentStatusFromAuthorizationStatus,
  isPromptUnsupported,
  readNotificationStatus,
  getStoredConsent,
} from './notificationConsent';

const isConsentPaused = () => selectPausedPushConsents(store.getState()).includes(getSignedInUserId() ?? '');

/** Keeps what the server knows in line with the player and the device. */
export function useNotificationConsent() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const userService = useUserService();
  const dispatch = useAppDispatch();

  /** A consent that only the device stands against comes back as soon as the device allows notifications. */
  const pauseConsent = (isPaused: boolean) => {
    const userId = getSignedInUserId();
    if (userId) dispatch(setPushConsentPaused({userId, isPaused}));
  };

  const {saveConsent} = useOperation({
    saveConsent: async (marketingPush: boolean) => {
      if (marketingPush) await mmpService.logPushOptIn();
      await ensureSaved(userService.updateConsent({marketingPush}), async () => {
        const {user} = await userService.getUser();
        return user.profile?.consent?.marketingPush === marketingPush;
      });
      if (marketingPush) pauseConsent(false);
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, String(marketingPush));
    },
  });

  /** Saves the player's own answer. */
  const updateUserNotificationsConsent = ({
    pushNotificationsConsentStatus,
  }: {
    pushNotificationsConsentStatus: boolean;
  }) => {
    if (!pushNotificationsConsentStatus) pauseConsent(false);
    return saveConsent(pushNotificationsConsentStatus);
  };

  const syncConsentWithStatus = async (
    status: PermissionStatus,
    consent = getStoredConsent(),
  ): Promise<RequestResult> => {
    if (status === 'unavailable') return {error: null};
    const isAllowed = areNotificationsAllowed(status);
    // While it is paused, the server may have heard a "no" whose confirmation was lost.
    const isKnown = isAllowed === consent && !(isAllowed && isConsentPaused());
    if (isKnown && !isPromptUnsupported()) return {error: null};
    if (!isAllowed) pauseConsent(true);
    return saveConsent(isAllowed);
  };

  /**
   * After the player was fetched: a change in the device's settings reaches the server, a refusal of the player's own
   * stays one.
   */
  const handleUserNotificationStatus = async (consent = getStoredConsent()): Promise<RequestResult> => {
    try {
      const status = await readNotificationStatus();
      // Until a fetch has succeeded, nobody knows what the player has answered.
      if (!selectUserProfile(store.getState())) return {error: null};
      const comesBack = isConsentPaused() && getConsentStatusFromAuthorizationStatus(status);
      if (consent === false && areNotificationsAllowed(status) && !comesBack) return {error: null};
      return await syncConsentWithStatus(status, consent);
    } catch (cause) {
      return handleNetworkError(cause);
    }
  };

  return {
    pauseConsent,
    updateUserNotificationsConsent,
    syncConsentWithStatus,
    handleUserNotificationStatus,
  };
}

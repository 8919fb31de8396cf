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

/** A paused consent is off on the server, but turns on again when the device allows notifications. */
const isConsentPaused = () => selectPausedPushConsents(store.getState()).includes(getSignedInUserId() ?? '');

const nothingToSave: RequestResult = {error: null};

/** Returns functions that save the player's consent to push notifications on the server. */
export function useNotificationConsent() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const userService = useUserService();
  const dispatch = useAppDispatch();

  const setConsentPaused = (isPaused: boolean) => {
    const userId = getSignedInUserId();
    if (userId) dispatch(setPushConsentPaused({userId, isPaused}));
  };

  const {saveConsent} = useOperation({
    saveConsent: async (marketingPush: boolean) => {
      if (marketingPush) await mmpService.logPushOptIn();
      const isSavedOnServer = async () => {
        const {user} = await userService.getUser();
        return user.profile?.consent?.marketingPush === marketingPush;
      };
      await ensureSaved(userService.updateConsent({marketingPush}), isSavedOnServer);
      if (marketingPush) setConsentPaused(false);
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, String(marketingPush));
    },
  });

  /** Saves a decision that the player made in the app. */
  const updateUserNotificationsConsent = ({
    pushNotificationsConsentStatus,
  }: {
    pushNotificationsConsentStatus: boolean;
  }) => {
    if (!pushNotificationsConsentStatus) setConsentPaused(false);
    return saveConsent(pushNotificationsConsentStatus);
  };

  /** Saves the device's permission as the player's consent, unless the server already has the same value. */
  const syncConsentWithStatus = async (
    status: PermissionStatus,
    consent = getStoredConsent(),
  ): Promise<RequestResult> => {
    if (status === 'unavailable') return nothingToSave;

    if (!areNotificationsAllowed(status)) {
      if (consent === false) return nothingToSave;
      setConsentPaused(true);
      return saveConsent(false);
    }

    // Pausing turned the consent off on the server. If that response was lost, the consent is still on in the store.
    const isAlreadySaved = consent === true && !isConsentPaused();
    if (isAlreadySaved && !isPromptUnsupported()) return nothingToSave;
    return saveConsent(true);
  };

  /**
   * Saves changes of the device's notification settings on the server, unless the player has turned notifications off
   * in the app. Call this after each fetch of the user.
   */
  const handleUserNotificationStatus = async (consent = getStoredConsent()): Promise<RequestResult> => {
    try {
      const status = await readNotificationStatus();
      // The player's decision is unknown until the user has been fetched once.
      const isUserLoaded = Boolean(selectUserProfile(store.getState()));
      if (!isUserLoaded) return nothingToSave;

      const canResumeConsent = isConsentPaused() && getConsentStatusFromAuthorizationStatus(status);
      if (consent === false && !canResumeConsent) return nothingToSave;
      return await syncConsentWithStatus(status, consent);
    } catch (cause) {
      return handleNetworkError(cause);
    }
  };

  return {
    setConsentPaused,
    updateUserNotificationsConsent,
    syncConsentWithStatus,
    handleUserNotificationStatus,
  };
}

import {GAUserProperty} from '@/constants/analytics';
import type {PermissionStatus} from '@/platform/permissions';
import {useGoogleAnalyticsService, useMMPService, useUserService} from '@/services';
import {selectUserProfile, store} from '@/store';
import {handleNetworkError} from '@/utils/reportError';
import {ensureSaved} from '@/utils/ensureSaved';
import {useOperation} from '@/utils/useOperation';
import type {RequestResult} from '@/utils/useRequest';

import {getStoredConsent, readNotificationStatus} from './notificationConsent';
import {canResumeConsent, endConsentPause, getConsentToSave, pauseConsentUntilAllowed} from './pausedConsent';

const nothingToSave: RequestResult = {error: null};

/** Returns functions that save the player's consent to push notifications on the server. */
export function useNotificationConsent() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const userService = useUserService();

  const {saveConsent} = useOperation({
    saveConsent: async (marketingPush: boolean) => {
      if (marketingPush) await mmpService.logPushOptIn();
      const isSavedOnServer = async () => {
        const {user} = await userService.getUser();
        return user.profile?.consent?.marketingPush === marketingPush;
      };
      await ensureSaved(userService.updateConsent({marketingPush}), isSavedOnServer);
      if (marketingPush) endConsentPause();
      void googleAnalyticsService.setUserProperty(GAUserProperty.PUSH_NOTIFICATIONS, String(marketingPush));
    },
  });

  /** Saves a decision that the player made in the app. */
  const updateUserNotificationsConsent = ({
    pushNotificationsConsentStatus,
  }: {
    pushNotificationsConsentStatus: boolean;
  }) => {
    if (!pushNotificationsConsentStatus) endConsentPause();
    return saveConsent(pushNotificationsConsentStatus);
  };

  /** Saves the device's permission as the player's consent. `getConsentToSave` decides whether this is necessary. */
  const syncConsentWithStatus = async (
    status: PermissionStatus,
    consent = getStoredConsent(),
  ): Promise<RequestResult> => {
    const newConsent = getConsentToSave(status, consent);
    if (newConsent === undefined) return nothingToSave;
    if (!newConsent) pauseConsentUntilAllowed();
    return saveConsent(newConsent);
  };

  /**
   * Updates the consent on the server if the player has changed the notification settings of the device. Does nothing
   * if they turned notifications off in the app. Call this after fetching the user.
   */
  const handleUserNotificationStatus = async (consent = getStoredConsent()): Promise<RequestResult> => {
    try {
      const status = await readNotificationStatus();
      // The player's decision is unknown until the user has been fetched once.
      const isUserLoaded = Boolean(selectUserProfile(store.getState()));
      if (!isUserLoaded) return nothingToSave;

      const isTurnedOff = consent === false;
      if (isTurnedOff && !canResumeConsent(status)) return nothingToSave;
      return await syncConsentWithStatus(status, consent);
    } catch (cause) {
      return handleNetworkError(cause);
    }
  };

  return {updateUserNotificationsConsent, syncConsentWithStatus, handleUserNotificationStatus};
}

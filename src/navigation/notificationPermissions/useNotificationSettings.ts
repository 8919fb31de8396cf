import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {showFailure} from '@/navigation/messages';
import {links} from '@/platform/links';
import {useGoogleAnalyticsService} from '@/services';
import {handleNetworkError, reportError} from '@/utils/errors';
import type {RequestResult} from '@/utils/useRequest';

import {canShowOsPrompt, pauseConsentUntilAllowed, readNotificationStatus} from './notificationConsent';
import {useNotificationConsent} from './useNotificationConsent';
import {useNotificationPrompt} from './useNotificationPrompt';

/** Whether the edition requests the OS's permission for notifications. */
const requestsPermission = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Returns functions that let the player turn on notifications, in the system prompt or in the device settings. */
export function useNotificationSettings() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {updateUserNotificationsConsent, syncConsentWithStatus} = useNotificationConsent();
  const {triggerPushNotificationPopup} = useNotificationPrompt();

  const requestPermissionAndSync = async () => syncConsentWithStatus(await triggerPushNotificationPopup());

  /** Call this when the player accepts notifications in the app's own prompt. */
  const handlePushNotificationPermissions = async (): Promise<RequestResult | undefined> => {
    if (!requestsPermission) return undefined;
    try {
      if ((await readNotificationStatus()) === 'blocked') {
        await updateUserNotificationsConsent({pushNotificationsConsentStatus: true});
        await links.openSettings().catch(reportError);
      }
      return await requestPermissionAndSync();
    } catch (cause) {
      return handleNetworkError(cause);
    }
  };

  const openSettings = async () => {
    try {
      await links.openSettings();
    } catch {
      void googleAnalyticsService.logEvent(GAEvents.OPEN_NATIVE_NOTIFICATIONS_SETTINGS_FAILURE);
      showFailure(null, {i18nKey: 'profile.pushNotification.openSettingsError'});
    }
  };

  const handleNotificationSettingsTap = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_SETTINGS_TAP);
    try {
      const status = await readNotificationStatus();
      if (status === 'unavailable') return;
      if (canShowOsPrompt(status)) {
        await requestPermissionAndSync();
        return;
      }
      // Allowing notifications in the device settings also revokes an earlier refusal in the app.
      if (status === 'blocked') pauseConsentUntilAllowed();
      await openSettings();
    } catch (cause) {
      reportError(cause);
    }
  };

  return {handlePushNotificationPermissions, handleNotificationSettingsTap};
}

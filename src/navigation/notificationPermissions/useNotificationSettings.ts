import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {showFailure} from '@/navigation/messages';
import {links} from '@/platform/links';
import {useGoogleAnalyticsService} from '@/services';
import {handleNetworkError, reportError} from '@/utils/reportError';
import type {RequestResult} from '@/utils/useRequest';

import {canShowOsPrompt, readNotificationStatus} from './notificationConsent';
import {pauseConsentUntilAllowed} from './pausedConsent';
import {useNotificationConsent} from './useNotificationConsent';
import {useNotificationPrompt} from './useNotificationPrompt';

const requestsPermission = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Returns handlers that ask for notification permission, or open the system settings if it was denied. */
export function useNotificationSettings() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {updateUserNotificationsConsent, syncConsentWithStatus} = useNotificationConsent();
  const {triggerPushNotificationPopup} = useNotificationPrompt();

  const requestPermissionAndSync = async () => syncConsentWithStatus(await triggerPushNotificationPopup());

  /** Call this when the player accepts our in-app notification prompt. */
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
      // The player wants notifications now. Turn on their consent once they allow notifications in the system settings,
      // even if they declined them in the app before.
      if (status === 'blocked') pauseConsentUntilAllowed();
      await openSettings();
    } catch (cause) {
      reportError(cause);
    }
  };

  return {handlePushNotificationPermissions, handleNotificationSettingsTap};
}

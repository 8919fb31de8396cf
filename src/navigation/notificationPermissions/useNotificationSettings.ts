import {GAEvents} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {showFailure} from '@/navigation/messages';
import {links} from '@/platform/links';
import {useGoogleAnalyticsService} from '@/services';
import {handleNetworkError, recordFailure} from '@/utils/errors';
import type {RequestResult} from '@/utils/useRequest';

import {readNotificationStatus} from './notificationConsent';
import {useNotificationConsent} from './useNotificationConsent';
import {useNotificationPrompt} from './useNotificationPrompt';

const asksTheSystem = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Takes who wants notifications to where they are allowed: the system's question, or the device's settings. */
export function useNotificationSettings() {
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {pauseConsent, updateUserNotificationsConsent, syncConsentWithStatus} = useNotificationConsent();
  const {triggerPushNotificationPopup} = useNotificationPrompt();

  const askAndSync = async () => syncConsentWithStatus(await triggerPushNotificationPopup());

  /** What follows when the player accepts in the client's own question. */
  const handlePushNotificationPermissions = async (): Promise<RequestResult | undefined> => {
    if (!asksTheSystem) return undefined;
    try {
      if ((await readNotificationStatus()) === 'blocked') {
        await updateUserNotificationsConsent({pushNotificationsConsentStatus: true});
        await links.openSettings().catch(recordFailure);
      }
      return await askAndSync();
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
      if (status === 'denied') await askAndSync();
      else if (status !== 'unavailable') {
        // Who turns notifications on there wants them, whatever they said before.
        if (status === 'blocked') pauseConsent(true);
        await openSettings();
      }
    } catch (cause) {
      recordFailure(cause);
    }
  };

  return {handlePushNotificationPermissions, handleNotificationSettingsTap};
}

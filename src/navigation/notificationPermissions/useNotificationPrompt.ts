import {useRef} from 'react';

import {GAEvents} from '@/constants/analytics';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation/modals';
import {notificationPermission} from '@/platform/push';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import {useAppDispatch} from '@/store';
import {setAskedNotifications} from '@/store/settings';
import {reportError} from '@/utils/reportError';
import {sleep, withTimeout} from '@/utils/timing';

import {getDuePrompt, isPromptDue} from './duePrompt';
import {canShowOsPrompt, readNotificationStatus} from './notificationConsent';
import {getLoadedPromptImage, preloadPromptImage} from './promptImage';
import {useNotificationConsent} from './useNotificationConsent';

/** Timeout in milliseconds. After this time, the tapped action continues even if the OS hasn't reported a result. */
const osPromptTimeout = 60_000;
/** Time in milliseconds. Taps are ignored for this long, until the app's prompt covers the tapped button. */
const openingTime = 500;

/** Returns functions that prompt the player to allow notifications, with a minimum time between prompts. */
export function useNotificationPrompt() {
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();
  const {syncConsentWithStatus} = useNotificationConsent();

  const getMinDaysBetweenPrompts = () => configService.getValue('defaults.settings.notificationDelay', 7);

  /** Shows the OS's prompt. */
  const triggerPushNotificationPopup = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_POP_UP_TRIGGERED);
    const status = await notificationPermission.request();
    dispatch(setAskedNotifications());
    return status;
  };

  /** Preloads the image for the app's own prompt if that prompt is due. */
  const prepareInAppNotificationRequest = async () => {
    const path = configService.getValue<string>('defaults.callsToAction.pushNotificationImage');
    const uri = `${configService.getUrl(ContentTypes.MEDIA)}${path}`;
    const duePrompt = await getDuePrompt(getMinDaysBetweenPrompts()).catch(() => 'none');
    if (path && duePrompt === 'app') await preloadPromptImage(uri);
  };

  const isPrompting = useRef(false);

  /**
   * Shows a prompt if one is due, and then runs `action`, even if the prompt fails. Ignores further taps while the
   * prompt opens.
   */
  const handleInAppNotificationRequest = async (action?: () => void) => {
    if (isPrompting.current) return;
    isPrompting.current = true;
    try {
      const duePrompt = await getDuePrompt(getMinDaysBetweenPrompts());
      if (duePrompt === 'app') {
        openModalV2({
          screen: NAVIGATION_SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION,
          inputs: {onDismiss: action, imageUri: getLoadedPromptImage()},
        });
        await sleep(openingTime);
        return;
      }
      if (duePrompt === 'os') {
        const status = await withTimeout(triggerPushNotificationPopup(), osPromptTimeout);
        void syncConsentWithStatus(status);
      }
    } catch (cause) {
      reportError(cause);
    } finally {
      isPrompting.current = false;
    }
    action?.();
  };

  /** Shows the system prompt to signed-out users, unless they have seen it in the last two days. */
  const handleLoginScreenNotification = async () => {
    const status = await readNotificationStatus();
    if (canShowOsPrompt(status) && isPromptDue(1)) await triggerPushNotificationPopup();
  };

  return {
    triggerPushNotificationPopup,
    prepareInAppNotificationRequest,
    handleInAppNotificationRequest,
    handleLoginScreenNotification,
  };
}

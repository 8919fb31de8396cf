import dayjs from 'dayjs';
import {useRef} from 'react';

import {GAEvents} from '@/constants/analytics';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation/modals';
import {notificationPermission} from '@/platform/push';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import {selectAccessToken, selectLastAskedNotifications, store, useAppDispatch} from '@/store';
import {setAskedNotifications} from '@/store/settings';
import {reportError} from '@/utils/errors';
import {sleep, withTimeout} from '@/utils/timing';

import {
  getActionForNotificationStatus,
  readNotificationStatus,
  getStoredConsent,
} from './notificationConsent';
import {getLoadedPromptImage, preloadPromptImage} from './promptImage';
import {useNotificationConsent} from './useNotificationConsent';

/** In milliseconds. Short, because the action that the player tapped waits for the permission check. */
const statusTimeout = 2000;
/** In milliseconds. After this time, the tapped action continues even if the OS hasn't reported a result. */
const osPromptTimeout = 60_000;
/** In milliseconds. Taps are ignored for this time, until the app's prompt covers the tapped button. */
const openingTime = 500;

/** Returns whether more than `minDays` full days have passed since the last prompt. */
function isPromptDue(minDays: number) {
  const lastPromptTime = selectLastAskedNotifications(store.getState());
  if (!lastPromptTime) return true;
  const fullDays = Math.floor(dayjs().diff(lastPromptTime, 'hour') / 24);
  return fullDays > minDays;
}

/** Returns functions that prompt the player to allow notifications, with a minimum time between two prompts. */
export function useNotificationPrompt() {
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();
  const {syncConsentWithStatus} = useNotificationConsent();

  /** Shows the OS's prompt. */
  const triggerPushNotificationPopup = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_POP_UP_TRIGGERED);
    const status = await notificationPermission.request();
    dispatch(setAskedNotifications());
    return status;
  };

  const getDuePrompt = async (): Promise<'os' | 'app' | 'none'> => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    if (!isSignedIn) return 'none';
    const minDays = configService.getValue('defaults.settings.notificationDelay', 7);
    if (!isPromptDue(minDays)) return 'none';

    const status = await withTimeout(readNotificationStatus(), statusTimeout);
    if (status === 'denied') return 'os';
    const action = getActionForNotificationStatus(status, getStoredConsent());
    return action === 'request' ? 'app' : 'none';
  };

  /** Preloads the image of the app's own prompt if that prompt is due. */
  const prepareInAppNotificationRequest = async () => {
    const path = configService.getValue<string>('defaults.callsToAction.pushNotificationImage');
    const uri = `${configService.getUrl(ContentTypes.MEDIA)}${path}`;
    const duePrompt = await getDuePrompt().catch(() => 'none');
    if (path && duePrompt === 'app') await preloadPromptImage(uri);
  };

  /** Resolves to the prompt that was due. The app's own prompt calls `onDismiss` when it closes. */
  const showDuePrompt = async (onDismiss: () => void) => {
    const duePrompt = await getDuePrompt();
    if (duePrompt === 'os') {
      const status = await withTimeout(triggerPushNotificationPopup(), osPromptTimeout);
      void syncConsentWithStatus(status);
    }
    if (duePrompt === 'app') {
      openModalV2({
        screen: NAVIGATION_SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION,
        inputs: {onDismiss, imageUri: getLoadedPromptImage()},
      });
    }
    return duePrompt;
  };

  const isPrompting = useRef(false);

  /**
   * Shows a prompt if one is due, and then runs `action`, even if the prompt fails. Ignores further taps while the
   * prompt opens.
   */
  const handleInAppNotificationRequest = async (action?: () => void) => {
    if (isPrompting.current) return;
    isPrompting.current = true;

    let hasRunAction = false;
    const runActionOnce = () => {
      if (hasRunAction) return;
      hasRunAction = true;
      action?.();
    };

    const shownPrompt = await showDuePrompt(runActionOnce).catch(cause => {
      reportError(cause);
      return 'none';
    });
    if (shownPrompt === 'app') {
      // The prompt runs the action when it closes.
      await sleep(openingTime);
      isPrompting.current = false;
    } else {
      isPrompting.current = false;
      runActionOnce();
    }
  };

  /** Shows the OS's prompt to signed-out users, at most every two days. */
  const handleLoginScreenNotification = async () => {
    const status = await readNotificationStatus();
    if (status === 'denied' && isPromptDue(1)) await triggerPushNotificationPopup();
  };

  return {
    triggerPushNotificationPopup,
    prepareInAppNotificationRequest,
    handleInAppNotificationRequest,
    handleLoginScreenNotification,
  };
}

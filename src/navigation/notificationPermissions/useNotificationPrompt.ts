import dayjs from 'dayjs';
import {useRef} from 'react';

import {GAEvents} from '@/constants/analytics';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation/modals';
import {images} from '@/platform/images';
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

/** The image in the app's own prompt. If it hasn't loaded in time, the prompt opens without it. */
let promptImage = {uri: '', isLoaded: false};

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
    if (!isPromptDue(configService.getValue('defaults.settings.notificationDelay', 7))) return 'none';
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
    if (!path || duePrompt !== 'app' || promptImage.uri === uri) return;
    const image = {uri, isLoaded: false};
    promptImage = image;
    image.isLoaded = await images.prefetch(uri).catch(() => false);
    // Resets the image, so that the next call tries again.
    if (!image.isLoaded && promptImage === image) promptImage = {uri: '', isLoaded: false};
  };

  const isPrompting = useRef(false);

  /**
   * Shows a prompt if one is due, and then runs `action`, even if the prompt fails. Ignores further taps while the
   * prompt opens.
   */
  const handleInAppNotificationRequest = async (action?: () => void) => {
    if (isPrompting.current) return;
    isPrompting.current = true;
    let hasContinued = false;
    const continueOnce = () => {
      if (hasContinued) return;
      hasContinued = true;
      action?.();
    };
    const isAppPromptOpen = await showDuePrompt(continueOnce).catch(cause => {
      reportError(cause);
      return false;
    });
    if (isAppPromptOpen) await sleep(openingTime);
    isPrompting.current = false;
    if (!isAppPromptOpen) continueOnce();
  };

  /** Resolves to true if the app's own prompt has opened. The prompt calls `onDismiss` when it closes. */
  const showDuePrompt = async (onDismiss: () => void) => {
    const duePrompt = await getDuePrompt();
    if (duePrompt === 'os') {
      const status = await withTimeout(triggerPushNotificationPopup(), osPromptTimeout);
      void syncConsentWithStatus(status);
    }
    if (duePrompt !== 'app') return false;
    openModalV2({
      screen: NAVIGATION_SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION,
      inputs: {onDismiss, imageUri: promptImage.isLoaded ? promptImage.uri : undefined},
    });
    return true;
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

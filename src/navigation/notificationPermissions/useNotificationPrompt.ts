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
import {recordFailure} from '@/utils/errors';
import {sleep, withTimeout} from '@/utils/timing';

import {
  getActionForNotificationStatus,
  readNotificationStatus,
  getStoredConsent,
} from './notificationConsent';
import {useNotificationConsent} from './useNotificationConsent';

/** How long a player who tapped something waits at most for what only we want to know. */
const PATIENCE = 2000;
/** The system's question stays up while the player thinks, but a lost answer must not keep them for ever. */
const THINKING_TIME = 60_000;
/** Until the client's question covers what was tapped. */
const COVERING_TIME = 500;

/** Whether the last question, if there was one, is more than so many days of 24 hours old. */
function isAskDue(days: number) {
  const lastAsked = selectLastAskedNotifications(store.getState());
  return !lastAsked || Math.floor(dayjs().diff(lastAsked, 'hour') / 24) > days;
}

/** The picture of our own question. Who taps something doesn't wait for it. */
let picture = {uri: '', isLoaded: false};

/** Decides when players are asked about notifications. */
export function useNotificationPrompt() {
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const dispatch = useAppDispatch();
  const {syncConsentWithStatus} = useNotificationConsent();

  const triggerPushNotificationPopup = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_POP_UP_TRIGGERED);
    const status = await notificationPermission.request();
    dispatch(setAskedNotifications());
    return status;
  };

  /** The next tap that leads somewhere meets the system's question, our own, or none. */
  const findQuestion = async () => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    if (!isSignedIn || !isAskDue(configService.getValue('defaults.settings.notificationDelay', 7)))
      return undefined;
    const status = await withTimeout(readNotificationStatus(), PATIENCE);
    if (status === 'denied') return "system's";
    return getActionForNotificationStatus(status, getStoredConsent()) === 'dismiss' ? undefined : 'own';
  };

  /** Fetches what our own question shows, where it is due. */
  const prepareInAppNotificationRequest = async () => {
    const path = configService.getValue<string>('defaults.callsToAction.pushNotificationImage');
    const uri = `${configService.getUrl(ContentTypes.MEDIA)}${path}`;
    const question = await findQuestion().catch(() => undefined);
    if (!path || question !== 'own' || picture.uri === uri) return;
    const loading = {uri, isLoaded: false};
    picture = loading;
    loading.isLoaded = await images.prefetch(uri).catch(() => false);
    // The next start of the lobby tries again.
    if (!loading.isLoaded && picture === loading) picture = {uri: '', isLoaded: false};
  };

  /** Whether the client's own question was opened, which then goes on with the action when it closes. */
  const askInApp = async (onDismiss: () => void) => {
    const question = await findQuestion();
    if (question === "system's") {
      const answer = await withTimeout(triggerPushNotificationPopup(), THINKING_TIME);
      void syncConsentWithStatus(answer);
    }
    if (question !== 'own') return false;
    openModalV2({
      screen: NAVIGATION_SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION,
      inputs: {onDismiss, imageUri: picture.isLoaded ? picture.uri : undefined},
    });
    return true;
  };

  const isAsking = useRef(false);

  /**
   * Asks when it is time to, then goes on with what the player tapped, whatever became of the question. Who taps again
   * before it is there has tapped once.
   */
  const handleInAppNotificationRequest = async (action?: () => void) => {
    if (isAsking.current) return;
    isAsking.current = true;
    let isWaiting = true;
    const goOn = () => {
      if (!isWaiting) return;
      isWaiting = false;
      action?.();
    };
    const hasAsked = await askInApp(goOn).catch(cause => {
      recordFailure(cause);
      return false;
    });
    if (hasAsked) await sleep(COVERING_TIME);
    isAsking.current = false;
    if (!hasAsked) goOn();
  };

  /** Visitors are asked at most every other day. */
  const handleLoginScreenNotification = async () => {
    const status = await readNotificationStatus();
    if (status === 'denied' && isAskDue(1)) await triggerPushNotificationPopup();
  };

  return {
    triggerPushNotificationPopup,
    prepareInAppNotificationRequest,
    handleInAppNotificationRequest,
    handleLoginScreenNotification,
  };
}

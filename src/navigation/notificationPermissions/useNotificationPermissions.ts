import dayjs from 'dayjs';
import {useRef} from 'react';
import {Platform} from 'react-native';

import {GAEvents, GAUserProperty} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {ContentTypes} from '@/constants/remoteConfig';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {showFailure} from '@/navigation/messages';
import {openModalV2} from '@/navigation/modals';
import {images} from '@/platform/images';
import {links} from '@/platform/links';
import type {PermissionStatus} from '@/platform/permissions';
import {notificationPermission} from '@/platform/push';
import {useConfigService, useGoogleAnalyticsService, useMMPService, useUserService} from '@/services';
import {
  selectAccessToken,
  selectLastAskedNotifications,
  selectPausedPushConsents,
  selectUserProfile,
  selectUserPushNotificationsConsent,
  signedInUserId,
  store,
  useAppDispatch,
} from '@/store';
import {setAskedNotifications, setPushConsentPaused} from '@/store/settings';
import {handleNetworkError, recordFailure} from '@/utils/errors';
import {isAndroid} from '@/utils/platform';
import {sleep, withinTime} from '@/utils/timing';
import {useOperation} from '@/utils/useOperation';
import type {Outcome} from '@/utils/useRequest';

import {getActionForNotificationStatus, getConsentStatusFromAuthorizationStatus} from './notificationConsent';

/** How long a player who tapped something waits at most for what only we want to know. */
const PATIENCE = 2000;
/** The system's question stays up while the player thinks, but a lost answer must not keep them for ever. */
const THINKING_TIME = 60_000;
/** Until the client's question covers what was tapped. */
const COVERING_TIME = 500;

const asksTheSystem = Product.select({default: false, zarn_dfs: true, sports_tessel: true});

/** Before this version Android has no question to show; notifications are on until the player turns them off. */
const hasNoQuestion = () => isAndroid() && Number(Platform.Version) < 33;

const readNotificationStatus = async () =>
  hasNoQuestion() ? notificationPermission.request() : notificationPermission.check();

const allowsNotifications = (status: PermissionStatus) =>
  hasNoQuestion() || getConsentStatusFromAuthorizationStatus(status);

const storedConsent = () => selectUserPushNotificationsConsent(store.getState());

const isConsentPaused = () => selectPausedPushConsents(store.getState()).includes(signedInUserId() ?? '');

/** Whether the last question, if there was one, is more than so many whole days old. */
function isAskDue(days: number) {
  const lastAsked = selectLastAskedNotifications(store.getState());
  return !lastAsked || dayjs().diff(lastAsked, 'day') > days;
}

/** Decides when players are asked about notifications, and keeps what the server knows in line with the device. */
export function useNotificationPermissions() {
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const mmpService = useMMPService();
  const userService = useUserService();
  const dispatch = useAppDispatch();

  /** A consent that only the device stands against comes back as soon as the device allows notifications. */
  const pauseConsent = (isPaused: boolean) => {
    const userId = signedInUserId();
    if (userId) dispatch(setPushConsentPaused({userId, isPaused}));
  };

  const {saveConsent, isLoading} = useOperation({
    saveConsent: async (marketingPush: boolean) => {
      if (marketingPush) await mmpService.logPushOptIn();
      await userService.updateConsent({marketingPush});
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
    consent = storedConsent(),
  ): Promise<Outcome> => {
    if (status === 'unavailable') return {error: null};
    const isAllowed = allowsNotifications(status);
    // While it is paused, the server may have heard a "no" whose confirmation was lost.
    const isKnown = isAllowed === consent && !(isAllowed && isConsentPaused());
    if (isKnown && !hasNoQuestion()) return {error: null};
    if (!isAllowed) pauseConsent(true);
    return saveConsent(isAllowed);
  };

  const triggerPushNotificationPopup = async () => {
    void googleAnalyticsService.logEvent(GAEvents.NOTIFICATION_POP_UP_TRIGGERED);
    const status = await notificationPermission.request();
    dispatch(setAskedNotifications());
    return status;
  };

  const askAndSync = async () => syncConsentWithStatus(await triggerPushNotificationPopup());

  /** The address of the configured picture, once it can be shown without a wait. */
  const loadPicture = async () => {
    const path = configService.getValue<string>('defaults.callsToAction.pushNotificationImage');
    if (!path) return undefined;
    const imageUri = `${configService.getUrl(ContentTypes.MEDIA)}${path}`;
    const isLoaded = await withinTime(images.prefetch(imageUri), PATIENCE).catch(() => false);
    return isLoaded ? imageUri : undefined;
  };

  /** Whether the client's own question was opened, which then goes on with the action when it closes. */
  const askInApp = async (onDismiss: () => void) => {
    const isSignedIn = Boolean(selectAccessToken(store.getState()));
    if (!isSignedIn || !isAskDue(configService.getValue('defaults.settings.notificationDelay', 7)))
      return false;

    const status = await withinTime(readNotificationStatus(), PATIENCE);
    if (status === 'denied') {
      const answer = await withinTime(triggerPushNotificationPopup(), THINKING_TIME);
      await withinTime(syncConsentWithStatus(answer), PATIENCE);
      return false;
    }
    if (getActionForNotificationStatus(status, storedConsent()) === 'dismiss') return false;

    openModalV2({
      screen: NAVIGATION_SCREENS.PROFILE.REQUEST_PUSH_NOTIFICATION_PERMISSION,
      inputs: {onDismiss, imageUri: await loadPicture()},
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

  /** What follows when the player accepts in the client's own question. */
  const handlePushNotificationPermissions = async (): Promise<Outcome | undefined> => {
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

  /**
   * After the player was fetched: a change in the device's settings reaches the server, a refusal of the player's own
   * stays one.
   */
  const handleUserNotificationStatus = async (consent = storedConsent()): Promise<Outcome> => {
    try {
      const status = await readNotificationStatus();
      // Until a fetch has succeeded, nobody knows what the player has answered.
      if (!selectUserProfile(store.getState())) return {error: null};
      const comesBack = isConsentPaused() && getConsentStatusFromAuthorizationStatus(status);
      if (consent === false && allowsNotifications(status) && !comesBack) return {error: null};
      return await syncConsentWithStatus(status, consent);
    } catch (cause) {
      return handleNetworkError(cause);
    }
  };

  return {
    isLoading,
    updateUserNotificationsConsent,
    triggerPushNotificationPopup,
    handleInAppNotificationRequest,
    handleLoginScreenNotification,
    handlePushNotificationPermissions,
    handleNotificationSettingsTap,
    handleUserNotificationStatus,
  };
}

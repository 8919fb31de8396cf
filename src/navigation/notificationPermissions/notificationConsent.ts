import {Platform} from 'react-native';

import type {PermissionStatus} from '@/platform/permissions';
import {notificationPermission} from '@/platform/push';
import {
  getSignedInUserId,
  selectPausedPushConsents,
  selectUserPushNotificationsConsent,
  store,
} from '@/store';
import {setPushConsentPaused} from '@/store/settings';
import {isAndroid} from '@/utils/platform';

/** Android below API level 33 has no permission prompt. Notifications are allowed until the player disables them. */
export const isPromptUnsupported = () => isAndroid() && Number(Platform.Version) < 33;

export const readNotificationStatus = async () =>
  isPromptUnsupported() ? notificationPermission.request() : notificationPermission.check();

export const getConsentStatusFromAuthorizationStatus = (status: PermissionStatus) =>
  status === 'granted' || status === 'limited';

/** "denied" only means not granted yet. If the player has refused permanently, the status is "blocked". */
export const canShowOsPrompt = (status: PermissionStatus) => status === 'denied';

/** Returns the player's consent to push notifications, as last fetched from the server. */
export const getStoredConsent = () => selectUserPushNotificationsConsent(store.getState());

/** A paused consent is off on the server, but turns on again when the device allows notifications. */
const isConsentPaused = () => selectPausedPushConsents(store.getState()).includes(getSignedInUserId() ?? '');

function setConsentPaused(isPaused: boolean) {
  const userId = getSignedInUserId();
  if (userId) store.dispatch(setPushConsentPaused({userId, isPaused}));
}
export const pauseConsentUntilAllowed = () => setConsentPaused(true);
export const endConsentPause = () => setConsentPaused(false);

export const canResumeConsent = (status: PermissionStatus) =>
  isConsentPaused() && getConsentStatusFromAuthorizationStatus(status);

/** Returns the consent that matches the device's permission, or undefined if the server already has it. */
export function getConsentToSave(status: PermissionStatus, savedConsent?: boolean) {
  if (status === 'unavailable') return undefined;
  const isAllowedByDefault = isPromptUnsupported();
  if (isAllowedByDefault) return true;

  const isAllowed = getConsentStatusFromAuthorizationStatus(status);
  // If the response to the pause was lost, the saved consent is still on, although it's off on the server.
  const isOutdated = savedConsent === true && isConsentPaused();
  const isAlreadySaved = savedConsent === isAllowed && !isOutdated;
  return isAlreadySaved ? undefined : isAllowed;
}

/** Returns 'request' if the device permission contradicts the saved consent. The player should then decide again. */
export function getActionForNotificationStatus(status: PermissionStatus, consent?: boolean) {
  const isGranted = getConsentStatusFromAuthorizationStatus(status);
  const hasDecided = isGranted || status === 'blocked';
  const isConsistent = isGranted === Boolean(consent);
  return hasDecided && !isConsistent ? 'request' : 'dismiss';
}

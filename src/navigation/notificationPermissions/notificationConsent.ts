import {Platform} from 'react-native';

import type {PermissionStatus} from '@/platform/permissions';
import {notificationPermission} from '@/platform/push';
import {selectUserPushNotificationsConsent, store} from '@/store';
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

/** Returns 'request' if the device permission contradicts the saved consent. In that case, ask the player again. */
export function getActionForNotificationStatus(status: PermissionStatus, consent?: boolean) {
  const isGranted = getConsentStatusFromAuthorizationStatus(status);
  const hasDecided = isGranted || status === 'blocked';
  const isConsistent = isGranted === Boolean(consent);
  return hasDecided && !isConsistent ? 'request' : 'dismiss';
}

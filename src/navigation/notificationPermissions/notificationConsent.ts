import {Platform} from 'react-native';

import type {PermissionStatus} from '@/platform/permissions';
import {notificationPermission} from '@/platform/push';
import {selectUserPushNotificationsConsent, store} from '@/store';
import {isAndroid} from '@/utils/platform';

/** Before this version Android has no question to show; notifications are on until the player turns them off. */
export const isPromptUnsupported = () => isAndroid() && Number(Platform.Version) < 33;

export const readNotificationStatus = async () =>
  isPromptUnsupported() ? notificationPermission.request() : notificationPermission.check();

/** Whether the device lets the client show notifications. */
export const getConsentStatusFromAuthorizationStatus = (status: PermissionStatus) =>
  status === 'granted' || status === 'limited';

export const areNotificationsAllowed = (status: PermissionStatus) =>
  isPromptUnsupported() || getConsentStatusFromAuthorizationStatus(status);

/** What the server knows of the player. */
export const getStoredConsent = () => selectUserPushNotificationsConsent(store.getState());

/** Players are asked again only where the device and what they told us say different things. */
export function getActionForNotificationStatus(status: PermissionStatus, consent?: boolean) {
  const isOpen = getConsentStatusFromAuthorizationStatus(status);
  const isUndecided = !isOpen && status !== 'blocked';
  return isUndecided || isOpen === Boolean(consent) ? 'dismiss' : 'request';
}

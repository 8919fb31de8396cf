/*
 * Checks and requests the notification permission on iOS and Android. `permission` wraps the
 * package's two calls in `detectDismissedPrompts`, and `sdk` converts whatever that returns to a
 * `PermissionStatus`.
 */
import type {NotificationPermissionsStatus} from 'expo-notifications';

import {toPermissionStatus} from '../permissions';
import {detectDismissedPrompts} from '../permissions/dismissedPrompts';
import type {NotificationPermission} from './index';

/** Imported on demand, because the package has side effects and logs warnings. */
const importNotifications = () => import('expo-notifications');

/** `IosAuthorizationStatus.PROVISIONAL`. iOS delivers notifications silently until the player decides. */
const provisionalStatus = 3;

/**
 * The provisional status takes precedence over `granted` and `canAskAgain`, which can't express
 * 'limited'. On Android, `ios` is undefined, so the result depends on those two alone: false and
 * true give 'denied', false and false give 'blocked'.
 */
const toNotificationPermissionStatus = (permission: NotificationPermissionsStatus) =>
  permission.ios?.status === provisionalStatus ? 'limited' : toPermissionStatus(permission);

const permission = detectDismissedPrompts('notifications', {
  manifestName: 'android.permission.POST_NOTIFICATIONS',
  check: async () => (await importNotifications()).getPermissionsAsync(),
  async request() {
    const {requestPermissionsAsync} = await importNotifications();
    // These options only affect iOS. Android's dialog covers notifications as a whole.
    return requestPermissionsAsync({ios: {allowAlert: true, allowBadge: true, allowSound: true}});
  },
});

export const sdk: NotificationPermission = {
  check: async () => toNotificationPermissionStatus(await permission.check()),
  request: async () => toNotificationPermissionStatus(await permission.request()),
};

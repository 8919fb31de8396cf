import type {NotificationPermissionsStatus} from 'expo-notifications';

import {toPermissionStatus} from '../permissions';
import {detectDismissedPrompts} from '../permissions/dismissedPrompts';
import type {NotificationPermission} from './index';

/** The package starts working, and complaining, as soon as it is imported. */
const library = () => import('expo-notifications');

/** Its value on iOS for notices that arrive quietly until the player decides. */
const provisional = 3;

const read = (permission: NotificationPermissionsStatus) =>
  permission.ios?.status === provisional ? 'limited' : toPermissionStatus(permission);

const question = detectDismissedPrompts('notifications', {
  manifestName: 'android.permission.POST_NOTIFICATIONS',
  check: async () => (await library()).getPermissionsAsync(),
  async request() {
    const {requestPermissionsAsync} = await library();
    return requestPermissionsAsync({ios: {allowAlert: true, allowBadge: true, allowSound: true}});
  },
});

export const sdk: NotificationPermission = {
  check: async () => read(await question.check()),
  request: async () => read(await question.request()),
};

import type {NotificationPermissionsStatus} from 'expo-notifications';

import {readPermission} from '../permissions';
import type {NotificationPermission} from './index';

/** The package starts working, and complaining, as soon as it is imported. */
const library = () => import('expo-notifications');

/** Its value on iOS for notices that arrive quietly until the player decides. */
const provisional = 3;

const read = (permission: NotificationPermissionsStatus) =>
  permission.ios?.status === provisional ? 'limited' : readPermission(permission);

export const sdk: NotificationPermission = {
  async check() {
    const {getPermissionsAsync} = await library();
    return read(await getPermissionsAsync());
  },
  async request() {
    const {requestPermissionsAsync} = await library();
    return read(await requestPermissionsAsync({ios: {allowAlert: true, allowBadge: true, allowSound: true}}));
  },
};

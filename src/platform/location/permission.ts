import {
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
  type LocationPermissionResponse,
} from 'expo-location';

import {readPermission} from '../permissions';
import type {LocationPermission} from './index';

/** On Android players may share only roughly where they are, which proves nothing near a border. */
const read = (permission: LocationPermissionResponse) =>
  permission.granted && permission.android?.accuracy === 'coarse' ? 'limited' : readPermission(permission);

export const sdk: LocationPermission = {
  check: async () => read(await getForegroundPermissionsAsync()),
  request: async () => read(await requestForegroundPermissionsAsync()),
};

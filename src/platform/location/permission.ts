import {
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  type LocationPermissionResponse,
} from 'expo-location';

import {toPermissionStatus} from '../permissions';
import {detectDismissedPrompts} from '../permissions/dismissedPrompts';
import type {LocationPermission} from './index';

/** Players may share only roughly where they are, which proves nothing near a border. */
const isRough = ({android, ios}: LocationPermissionResponse) =>
  android?.accuracy === 'coarse' || ios?.accuracy === 'reduced';

const read = (permission: LocationPermissionResponse) =>
  permission.granted && isRough(permission) ? 'limited' : toPermissionStatus(permission);

const question = detectDismissedPrompts('location', {
  manifestName: 'android.permission.ACCESS_FINE_LOCATION',
  check: getForegroundPermissionsAsync,
  request: requestForegroundPermissionsAsync,
});

export const sdk: LocationPermission = {
  // With the phone's own switch off, no app finds the place, whatever it may. Many players forget that they have one.
  check: async () => ((await hasServicesEnabledAsync()) ? read(await question.check()) : 'unavailable'),
  request: async () => read(await question.request()),
};

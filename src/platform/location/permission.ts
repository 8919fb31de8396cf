import {
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  type LocationPermissionResponse,
} from 'expo-location';

import {toPermissionStatus} from '../permissions';
import {detectDismissedPrompts} from '../permissions/dismissedPrompts';
import type {LocationPermission} from './index';

function toLocationPermissionStatus(permission: LocationPermissionResponse) {
  const {android, ios} = permission;
  // Near a state border, an approximate location doesn't show which state the player is in.
  const isApproximate = android?.accuracy === 'coarse' || ios?.accuracy === 'reduced';
  return permission.granted && isApproximate ? 'limited' : toPermissionStatus(permission);
}

const foregroundPermission = detectDismissedPrompts('location', {
  manifestName: 'android.permission.ACCESS_FINE_LOCATION',
  check: getForegroundPermissionsAsync,
  request: requestForegroundPermissionsAsync,
});

export const sdk: LocationPermission = {
  async check() {
    // Players can turn off location services for the whole device, regardless of the app's permission.
    if (!(await hasServicesEnabledAsync())) return 'unavailable';
    return toLocationPermissionStatus(await foregroundPermission.check());
  },
  request: async () => toLocationPermissionStatus(await foregroundPermission.request()),
};

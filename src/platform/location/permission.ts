/*
 * Checks and requests the foreground location permission through expo-location. Both paths go
 * through `foregroundPermission`, and `toLocationPermissionStatus` then turns the response into a
 * status that also reflects the accuracy.
 */
import {
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
  type LocationPermissionResponse,
} from 'expo-location';

import {toPermissionStatus} from '../permissions';
import {detectDismissedPrompts} from '../permissions/dismissedPrompts';
import type {LocationPermission} from './index';

/**
 * Accuracy matters only once the permission is granted: granted with `coarse` gives `limited`,
 * while a refusal goes to `toPermissionStatus` whatever its accuracy.
 */
function toLocationPermissionStatus(permission: LocationPermissionResponse) {
  const {android, ios} = permission;
  // Near a state border, an approximate location isn't precise enough.
  const isApproximate = android?.accuracy === 'coarse' || ios?.accuracy === 'reduced';
  return permission.granted && isApproximate ? 'limited' : toPermissionStatus(permission);
}

const foregroundPermission = detectDismissedPrompts('location', {
  manifestName: 'android.permission.ACCESS_FINE_LOCATION',
  check: getForegroundPermissionsAsync,
  request: requestForegroundPermissionsAsync,
});

export const sdk: LocationPermission = {
  // The device-wide setting comes first, so a granted permission still gives `unavailable` while
  // location services are off.
  async check() {
    // Location services can be turned off for the whole device.
    if (!(await hasServicesEnabledAsync())) return 'unavailable';
    return toLocationPermissionStatus(await foregroundPermission.check());
  },
  // Unlike `check`, this doesn't look at the device-wide setting.
  request: async () => toLocationPermissionStatus(await foregroundPermission.request()),
};

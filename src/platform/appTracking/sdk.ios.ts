import {
  getTrackingPermissionsAsync,
  isAvailable,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';

import {readPermission} from '../permissions';
import type {AppTracking} from './index';

export const sdk: AppTracking = {
  check: async () => (isAvailable() ? readPermission(await getTrackingPermissionsAsync()) : 'unavailable'),
  request: async () =>
    isAvailable() ? readPermission(await requestTrackingPermissionsAsync()) : 'unavailable',
};

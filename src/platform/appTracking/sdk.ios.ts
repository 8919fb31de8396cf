/*
 * Reads or requests the iOS tracking permission through Expo and converts the answer with
 * `toPermissionStatus`. Where `isAvailable` returns false, both methods resolve to `unavailable`
 * without querying or prompting.
 */
import {
  getTrackingPermissionsAsync,
  isAvailable,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';

import {toPermissionStatus} from '../permissions';
import type {AppTracking} from './index';

export const sdk: AppTracking = {
  check: async () =>
    isAvailable() ? toPermissionStatus(await getTrackingPermissionsAsync()) : 'unavailable',
  request: async () =>
    isAvailable() ? toPermissionStatus(await requestTrackingPermissionsAsync()) : 'unavailable',
};

/*
 * Reports the permission as unavailable for both calls, without showing a dialog.
 */
import type {NotificationPermission} from './index';

export const sdk: NotificationPermission = {
  check: async () => 'unavailable',
  request: async () => 'unavailable',
};

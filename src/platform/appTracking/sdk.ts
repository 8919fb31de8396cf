/*
 * Resolves both calls to `unavailable` without showing a dialog.
 */
import type {AppTracking} from './index';

export const sdk: AppTracking = {
  check: async () => 'unavailable',
  request: async () => 'unavailable',
};

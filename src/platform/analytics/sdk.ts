/*
 * Satisfies `Analytics` with methods that send nothing and resolve with no value.
 */
import type {Analytics} from './index';

export const sdk: Analytics = {
  logScreenView: async () => {},
  logEvent: async () => {},
  logSearch: async () => {},
  setUserId: async () => {},
  setUserProperties: async () => {},
};

/*
 * Serves flags from the defaults alone, and fetches nothing.
 */
import type {FlagDefaults, RemoteFlags} from './index';

let currentDefaults: FlagDefaults = {};

export const sdk: RemoteFlags = {
  setMinimumFetchInterval: async () => {},
  setDefaults: async defaults => {
    // Replaces all earlier defaults instead of merging them.
    currentDefaults = defaults;
  },
  fetchAndActivate: async () => {},
  // Unknown flags give an empty string.
  getText: key => currentDefaults[key] ?? '',
};

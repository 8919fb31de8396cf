import type {FlagDefaults, RemoteFlags} from './index';

let held: FlagDefaults = {};

export const sdk: RemoteFlags = {
  setMinimumFetchInterval: async () => {},
  setDefaults: async defaults => {
    held = defaults;
  },
  fetchAndActivate: async () => {},
  getText: key => held[key] ?? '',
};

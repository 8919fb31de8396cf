import {FirebaseRemoteConfigKeys} from '@/constants/analytics';
import {remoteFlags} from '@/platform/remoteFlags';

const flagDefaults: Record<string, string | number | boolean> = {
  [FirebaseRemoteConfigKeys.ungatedLobbyAccess]: true,
};

/** In milliseconds. */
const minimumFetchInterval = 6 * 60 * 60 * 1000;

/** Fetches feature flags from Firebase. */
export class FirebaseService {
  async initialize() {
    await remoteFlags.setMinimumFetchInterval(minimumFetchInterval);
    await remoteFlags.setDefaults(
      Object.fromEntries(Object.entries(flagDefaults).map(([key, value]) => [key, String(value)])),
    );
    await remoteFlags.fetchAndActivate();
  }

  /** Converts the flag to the type of its default value. Flags without a default are parsed as JSON if possible. */
  getRemoteConfigValue(key: string): unknown {
    const text = remoteFlags.getText(key);
    const type = typeof flagDefaults[key];
    if (type === 'boolean') return text === 'true';
    if (type === 'number') return Number(text);
    try {
      return JSON.parse(text);
    } catch {
      return text;
    }
  }
}

export const firebaseService = new FirebaseService();

import {FirebaseRemoteConfigKeys} from '@/constants/analytics';
import {remoteFlags} from '@/platform/remoteFlags';

const flagDefaults: Record<string, string | number | boolean> = {
  [FirebaseRemoteConfigKeys.ungatedLobbyAccess]: true,
};
const minimumFetchInterval = 6 * 60 * 60 * 1000;

/** Reads the few switches that can be flipped without a new configuration document. */
export class FirebaseService {
  async initialize() {
    await remoteFlags.setMinimumFetchInterval(minimumFetchInterval);
    await remoteFlags.setDefaults(
      Object.fromEntries(Object.entries(flagDefaults).map(([key, value]) => [key, String(value)])),
    );
    await remoteFlags.fetchAndActivate();
  }

  /** Typed by the flag's default; a flag without one is read as JSON, else as the text it is. */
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

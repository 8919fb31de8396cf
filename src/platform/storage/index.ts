import AsyncStorage from '@react-native-async-storage/async-storage';

import {callWithFallback} from '../callWithFallback';

/**
 * Small values that outlive a restart. A device that can't read or write loses convenience, never a screen:
 * every failure comes back as a value.
 */
class StorageService {
  async setItem({key, value}: {key: string; value: string}): Promise<boolean> {
    try {
      await AsyncStorage.setItem(key, value);
      return true;
    } catch {
      return false;
    }
  }

  /** The stored text; null when there is none, when it is empty, or when it can't be read. */
  async getItem({key}: {key: string}): Promise<string | null> {
    return (await callWithFallback(() => AsyncStorage.getItem(key), null)) || null;
  }

  /** Of all that is stored; none when they can't be read. */
  getKeys(): Promise<readonly string[]> {
    return callWithFallback(() => AsyncStorage.getAllKeys(), []);
  }

  async removeItem({key}: {key: string}): Promise<boolean> {
    try {
      await AsyncStorage.removeItem(key);
      return true;
    } catch {
      return false;
    }
  }
}

export const storageService = new StorageService();

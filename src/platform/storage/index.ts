import AsyncStorage from '@react-native-async-storage/async-storage';

import {callWithFallback} from '../callWithFallback';

/** Stores small values on the device. Methods return false, null, or an empty list instead of throwing. */
class StorageService {
  async setItem({key, value}: {key: string; value: string}): Promise<boolean> {
    try {
      await AsyncStorage.setItem(key, value);
      return true;
    } catch {
      return false;
    }
  }

  /** Returns null if the value is missing, empty, or unreadable. */
  async getItem({key}: {key: string}): Promise<string | null> {
    return (await callWithFallback(() => AsyncStorage.getItem(key), null)) || null;
  }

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

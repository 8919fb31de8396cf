import AsyncStorage from '@react-native-async-storage/async-storage';

/** Some devices neither answer nor refuse: whoever asks goes on without the value then. */
const LONGEST_READ = 2000;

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
    let timer: ReturnType<typeof setTimeout> | undefined;
    const tooLate = new Promise<null>(resolve => {
      timer = setTimeout(resolve, LONGEST_READ, null);
    });
    try {
      return (await Promise.race([AsyncStorage.getItem(key), tooLate])) || null;
    } catch {
      return null;
    } finally {
      clearTimeout(timer);
    }
  }

  /** Of all that is stored; none when they can't be read. */
  async getKeys(): Promise<readonly string[]> {
    try {
      return await AsyncStorage.getAllKeys();
    } catch {
      return [];
    }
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

import * as SecureStore from 'expo-secure-store';
import type {CredentialStorage} from './types';

/** Size in bytes. Some devices reject values above 2,048 bytes. */
const MAX_CHUNK_SIZE = 2000;
const CHUNK_COUNT_KEY = 'credentials.count';
const getChunkKey = (index: number) => `credentials.${index}`;

// `AFTER_FIRST_UNLOCK` lets the app read credentials when a push message starts it on a locked phone.
// `THIS_DEVICE_ONLY` excludes them from backups.
const options: SecureStore.SecureStoreOptions = {
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};

const getItem = (key: string) => SecureStore.getItemAsync(key, options);
const setItem = (key: string, value: string) => SecureStore.setItemAsync(key, value, options);
const deleteItem = (key: string) => SecureStore.deleteItemAsync(key, options);

export const credentialStorage: CredentialStorage = {
  async read() {
    const count = Number(await getItem(CHUNK_COUNT_KEY));
    if (!count) return null;
    const chunks = await Promise.all(Array.from({length: count}, (_, index) => getItem(getChunkKey(index))));
    return decodeURIComponent(chunks.join(''));
  },

  /**
   * Deletes the chunk count first and writes it last. If the app is terminated in between, `read` returns null instead
   * of a mix of old and new chunks.
   */
  async write(text) {
    const chunks = encodeURIComponent(text).match(new RegExp(`.{1,${MAX_CHUNK_SIZE}}`, 'g')) ?? [];
    await deleteItem(CHUNK_COUNT_KEY);
    for (const [index, chunk] of chunks.entries()) await setItem(getChunkKey(index), chunk);
    // Delete leftover chunks if the previous value was longer.
    for (let index = chunks.length; await getItem(getChunkKey(index)); index++) {
      await deleteItem(getChunkKey(index));
    }
    await setItem(CHUNK_COUNT_KEY, String(chunks.length));
  },
};

import * as SecureStore from 'expo-secure-store';
import type {CredentialStorage} from './types';

/** In bytes. Some devices reject values above 2,048 bytes, and two tokens can be longer. */
const MAX_CHUNK_SIZE = 2000;
const CHUNK_COUNT_KEY = 'credentials.count';
const getChunkKey = (index: number) => `credentials.${index}`;

// `AFTER_FIRST_UNLOCK` lets the app read credentials while the phone is locked, because a push message can start the
// app. `THIS_DEVICE_ONLY` keeps them out of backups.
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
   * Sets the chunk count last, so that an interrupted write leaves no credentials instead of a mix of two sessions.
   * Deletes the old count first, because the OS may terminate the app right after the player logs out.
   */
  async write(text) {
    const chunks = encodeURIComponent(text).match(new RegExp(`.{1,${MAX_CHUNK_SIZE}}`, 'g')) ?? [];
    await deleteItem(CHUNK_COUNT_KEY);
    for (const [index, chunk] of chunks.entries()) await setItem(getChunkKey(index), chunk);
    // Deletes the remaining chunks of a longer text.
    for (let index = chunks.length; await getItem(getChunkKey(index)); index++) {
      await deleteItem(getChunkKey(index));
    }
    await setItem(CHUNK_COUNT_KEY, String(chunks.length));
  },
};

import * as SecureStore from 'expo-secure-store';
import type {CredentialStorage} from './types';

/** Some phones refuse values above 2,048 bytes, and two tokens alone can be longer. */
const LONGEST_PIECE = 2000;
const PIECE_COUNT = 'credentials.count';
const pieceKey = (index: number) => `credentials.${index}`;

// A push message may start the client while the phone is locked. Backups and new phones get no copy.
const options: SecureStore.SecureStoreOptions = {
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};

const get = (key: string) => SecureStore.getItemAsync(key, options);
const set = (key: string, value: string) => SecureStore.setItemAsync(key, value, options);
const remove = (key: string) => SecureStore.deleteItemAsync(key, options);

export const credentialStorage: CredentialStorage = {
  async read() {
    const count = Number(await get(PIECE_COUNT));
    if (!count) return null;
    const pieces = await Promise.all(Array.from({length: count}, (_, index) => get(pieceKey(index))));
    return decodeURIComponent(pieces.join(''));
  },

  /**
   * The count comes back last: a write that is cut short leaves nothing, never a mixture. It goes before anything else,
   * since the system may end the client right after a log-out, and some phones take long for each step.
   */
  async write(text) {
    const pieces = encodeURIComponent(text).match(new RegExp(`.{1,${LONGEST_PIECE}}`, 'g')) ?? [];
    await remove(PIECE_COUNT);
    for (const [index, piece] of pieces.entries()) await set(pieceKey(index), piece);
    for (let index = pieces.length; await get(pieceKey(index)); index++) await remove(pieceKey(index));
    await set(PIECE_COUNT, String(pieces.length));
  },
};

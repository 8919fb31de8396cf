/*
 * Tests `credentialStorage` against an in-memory replacement for Expo's secure store that rejects
 * oversized values. Writes fill `mockItems`, which is emptied before each test, and some tests
 * make single store calls fail or hang to stop a write halfway.
 */
import * as SecureStore from 'expo-secure-store';
import {credentialStorage} from './index';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use only outside variables whose
 * names start with `mock`.
 */
const mockItems = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK: 0,
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  getItemAsync: jest.fn(async (key: string) => mockItems.get(key) ?? null),
  setItemAsync: jest.fn(async (key: string, value: string) => {
    if (Buffer.byteLength(value) > 2048) throw new Error('The value is too long');
    mockItems.set(key, value);
  }),
  deleteItemAsync: jest.fn(async (key: string) => void mockItems.delete(key)),
}));

beforeEach(() => mockItems.clear());

/**
 * URI-encoded, each repetition takes 24 characters (6 plain, 6 for `é`, 12 for the emoji) and each
 * quote 3. The 24,006 characters need 13 chunks of up to 2,000.
 */
const longText = `"${'token.é🎡'.repeat(1000)}"`;

test('credentialStorage returns the stored text, even if the text exceeds the size limit for a single value', async () => {
  expect(await credentialStorage.read()).toBeNull();
  for (const text of [longText, 'short', longText]) {
    await credentialStorage.write(text);
    expect(await credentialStorage.read()).toBe(text);
  }
});

test('credentialStorage excludes credentials from device backups', async () => {
  await credentialStorage.write(longText);
  const accessible = jest
    .mocked(SecureStore.setItemAsync)
    .mock.calls.map(call => call[2]?.keychainAccessible);
  expect(new Set(accessible)).toEqual(new Set([SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY]));
});

test('credentialStorage leaves no part of a longer text on the device when a shorter text replaces it', async () => {
  await credentialStorage.write(longText);
  await credentialStorage.write('short');
  expect([...mockItems.values()].join()).not.toContain('token');
});

test('credentialStorage returns null after an interrupted write instead of mixing old and new credentials', async () => {
  await credentialStorage.write(`old ${longText}`);
  const {setItemAsync} = jest.mocked(SecureStore);
  const setItem = setItemAsync.getMockImplementation();
  // Chunk 0 is stored and chunk 1 fails, so new and old chunks now lie side by side. Only the
  // missing count keeps `read` from joining them.
  setItemAsync.mockImplementationOnce(setItem!).mockRejectedValueOnce(new Error('locked'));

  await expect(credentialStorage.write(`new ${longText}`)).rejects.toThrow('locked');
  expect(await credentialStorage.read()).toBeNull();
});

test('credentialStorage deletes the old credentials as soon as a write starts, even if the write never completes', async () => {
  await credentialStorage.write(`old ${longText}`);
  const {getItemAsync, setItemAsync} = jest.mocked(SecureStore);
  const getItem = getItemAsync.getMockImplementation()!;
  const neverSettle = () => new Promise<never>(() => {});
  // Reads hang too, so a `write` that read anything before deleting the count would fail this
  // test.
  getItemAsync.mockImplementation(neverSettle);
  setItemAsync.mockImplementationOnce(neverSettle);

  void credentialStorage.write('new');
  // The write never settles, so it can't be awaited. `setImmediate` fires after the pending
  // promise callbacks, by which time the count is deleted.
  await new Promise(resolve => setImmediate(resolve));
  getItemAsync.mockImplementation(getItem);
  expect(await credentialStorage.read()).toBeNull();
});

import * as SecureStore from 'expo-secure-store';
import {credentialStorage} from './index';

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

const long = `"${'token.é🎡'.repeat(1000)}"`;

test('a text of any length comes back as it was', async () => {
  expect(await credentialStorage.read()).toBeNull();
  for (const text of [long, 'short', long]) {
    await credentialStorage.write(text);
    expect(await credentialStorage.read()).toBe(text);
  }
});

test('no backup takes them to another device', async () => {
  await credentialStorage.write(long);
  const accessible = jest
    .mocked(SecureStore.setItemAsync)
    .mock.calls.map(call => call[2]?.keychainAccessible);
  expect(new Set(accessible)).toEqual(new Set([SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY]));
});

test('nothing of a longer text stays behind a shorter one', async () => {
  await credentialStorage.write(long);
  await credentialStorage.write('short');
  expect([...mockItems.values()].join()).not.toContain('token');
});

test('a write that is cut short leaves nothing, never a mixture of two sessions', async () => {
  await credentialStorage.write(`old ${long}`);
  const {setItemAsync} = jest.mocked(SecureStore);
  const write = setItemAsync.getMockImplementation();
  setItemAsync.mockImplementationOnce(write!).mockRejectedValueOnce(new Error('locked'));

  await expect(credentialStorage.write(`new ${long}`)).rejects.toThrow('locked');
  expect(await credentialStorage.read()).toBeNull();
});

test('the old session is gone with the first step of a write, however long the others take', async () => {
  await credentialStorage.write(`old ${long}`);
  const {getItemAsync, setItemAsync} = jest.mocked(SecureStore);
  const read = getItemAsync.getMockImplementation()!;
  const never = () => new Promise<never>(() => {});
  getItemAsync.mockImplementation(never);
  setItemAsync.mockImplementationOnce(never);

  void credentialStorage.write('nobody');
  await new Promise(resolve => setImmediate(resolve));
  getItemAsync.mockImplementation(read);
  expect(await credentialStorage.read()).toBeNull();
});

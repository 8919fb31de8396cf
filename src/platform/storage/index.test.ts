/*
 * Tests `storageService` against the AsyncStorage module that Jest provides, first with working
 * storage, then with spies that make it fail or hang. All tests use the key 'a', so each one sets
 * up the value or failure that it relies on.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import {storageService} from './index';

// Otherwise, the failing spies would carry over into the next test.
afterEach(() => jest.restoreAllMocks());

test('storageService returns a stored value until it is removed', async () => {
  expect(await storageService.setItem({key: 'a', value: 'one'})).toBe(true);
  expect(await storageService.getItem({key: 'a'})).toBe('one');

  expect(await storageService.removeItem({key: 'a'})).toBe(true);
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

// Saving works, but `getItem` turns every falsy value into null, so callers can't tell an empty
// string from a missing one.
test('storageService returns null for a stored empty string', async () => {
  await storageService.setItem({key: 'a', value: ''});
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

test('storageService returns false or null instead of throwing if the device storage reports an error', async () => {
  for (const operation of ['getItem', 'setItem', 'removeItem'] as const) {
    jest.spyOn(AsyncStorage, operation).mockRejectedValue(new Error('disk full'));
  }

  expect(await storageService.setItem({key: 'a', value: 'one'})).toBe(false);
  expect(await storageService.getItem({key: 'a'})).toBeNull();
  expect(await storageService.removeItem({key: 'a'})).toBe(false);
});

// The promise never settles, so this passes only if `callWithFallback` gives up before Jest's own
// time limit.
test('storageService returns null if the device storage never responds', async () => {
  jest.spyOn(AsyncStorage, 'getItem').mockReturnValue(new Promise(() => {}));
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

import AsyncStorage from '@react-native-async-storage/async-storage';
import {storageService} from './index';

afterEach(() => jest.restoreAllMocks());

test('a stored text is read back until it is removed', async () => {
  expect(await storageService.setItem({key: 'a', value: 'one'})).toBe(true);
  expect(await storageService.getItem({key: 'a'})).toBe('one');

  expect(await storageService.removeItem({key: 'a'})).toBe(true);
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

test('an empty text counts as nothing stored', async () => {
  await storageService.setItem({key: 'a', value: ''});
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

test('a device that refuses gives values, not exceptions', async () => {
  for (const operation of ['getItem', 'setItem', 'removeItem'] as const) {
    jest.spyOn(AsyncStorage, operation).mockRejectedValue(new Error('disk full'));
  }

  expect(await storageService.setItem({key: 'a', value: 'one'})).toBe(false);
  expect(await storageService.getItem({key: 'a'})).toBeNull();
  expect(await storageService.removeItem({key: 'a'})).toBe(false);
});

test('a device that never answers has nothing stored', async () => {
  jest.spyOn(AsyncStorage, 'getItem').mockReturnValue(new Promise(() => {}));
  expect(await storageService.getItem({key: 'a'})).toBeNull();
});

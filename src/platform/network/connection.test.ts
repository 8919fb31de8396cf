import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';

import {isConnected} from './connection';

test.each([
  ['wifi', true, true],
  ['none', false, false],
  // What Android answers until it has looked.
  ['unknown', false, true],
])('a connection told as %s and %s counts as %s', async (type, connected, counts) => {
  jest.mocked(NetInfo.fetch).mockResolvedValueOnce({type, isConnected: connected} as NetInfoState);
  expect(await isConnected()).toBe(counts);
});

test('a device that never answers counts as connected', async () => {
  jest.mocked(NetInfo.fetch).mockReturnValueOnce(new Promise(() => {}));
  expect(await isConnected()).toBe(true);
});

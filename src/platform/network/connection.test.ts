import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';

import {isConnected} from './connection';

test.each([
  [true, 'wifi', true],
  [false, 'none', false],
  // Android reports this until it has checked the connection.
  [true, 'unknown', false],
])(
  'isConnected returns %s for a connection of type "%s" with isConnected: %s',
  async (expected, type, connected) => {
    jest.mocked(NetInfo.fetch).mockResolvedValueOnce({type, isConnected: connected} as NetInfoState);
    expect(await isConnected()).toBe(expected);
  },
);

test('isConnected returns true if the device never responds', async () => {
  jest.mocked(NetInfo.fetch).mockReturnValueOnce(new Promise(() => {}));
  expect(await isConnected()).toBe(true);
});

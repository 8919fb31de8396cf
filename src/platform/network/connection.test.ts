/*
 * Checks how `isConnected` reduces a mocked NetInfo answer to a boolean, including an unknown
 * status and no answer at all.
 */
import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';

import {isConnected} from './connection';

test.each([
  [true, 'wifi', true],
  [false, 'none', false],
  // Android reports this until it has checked the connection.
  [true, 'unknown', false],
])(
  'isConnected returns %s if NetInfo reports the type "%s" and isConnected: %s',
  async (expected, type, connected) => {
    jest.mocked(NetInfo.fetch).mockResolvedValueOnce({type, isConnected: connected} as NetInfoState);
    expect(await isConnected()).toBe(expected);
  },
);

test('isConnected returns true if NetInfo never responds', async () => {
  // This promise never settles, so the `true` can only come from the fallback passed to
  // `callWithFallback`.
  jest.mocked(NetInfo.fetch).mockReturnValueOnce(new Promise(() => {}));
  expect(await isConnected()).toBe(true);
});

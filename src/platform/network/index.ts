import NetInfo from '@react-native-community/netinfo';

/** Whether the device reports a connection; one that can't tell counts as connected. */
export async function isConnected() {
  const {isConnected: connected} = await NetInfo.fetch();
  return connected !== false;
}

import NetInfo from '@react-native-community/netinfo';

// What the device itself knows is enough; asking a server on the internet as well would only cost time.
NetInfo.configure({reachabilityShouldRun: () => false});

/** Whether the device reports a connection; one that can't tell counts as connected. */
export async function isConnected() {
  const {isConnected: connected} = await NetInfo.fetch();
  return connected !== false;
}

/** Tells at once, and after every change, whether there is a connection; null when the device can't tell. */
export const onConnectionChange = (listener: (connected: boolean | null) => void) =>
  NetInfo.addEventListener(({isConnected: connected}) => listener(connected));

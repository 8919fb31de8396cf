import NetInfo, {NetInfoStateType, type NetInfoState} from '@react-native-community/netinfo';

import {callWithFallback} from '../callWithFallback';

// The device's own connection status is sufficient. By default, NetInfo also sends requests to a server on the
// internet.
NetInfo.configure({reachabilityShouldRun: () => false});

/**
 * Returns null if the device doesn't know. Android reports the type `unknown` with `isConnected: false` until it has
 * checked the connection, and for unusual types of connections.
 */
const getIsConnected = ({type, isConnected}: NetInfoState) =>
  type === NetInfoStateType.unknown ? null : isConnected;

/** Returns true if the device is connected or doesn't know. */
export const isConnected = () =>
  callWithFallback(async () => getIsConnected(await NetInfo.fetch()) !== false, true);

/** Calls the listener immediately and after every change. `connected` is null if the device doesn't know. */
export const onConnectionChange = (listener: (connected: boolean | null) => void) =>
  NetInfo.addEventListener(state => listener(getIsConnected(state)));

import NetInfo, {NetInfoStateType, type NetInfoState} from '@react-native-community/netinfo';

import {callWithFallback} from '../callWithFallback';

// Disables NetInfo's requests to a server on the internet, because the device's own connection status is sufficient.
NetInfo.configure({reachabilityShouldRun: () => false});

/**
 * Returns null if the status is unknown. For example, Android reports the type `unknown` with `isConnected: false`
 * until it has checked the connection.
 */
const getIsConnected = ({type, isConnected}: NetInfoState) =>
  type === NetInfoStateType.unknown ? null : isConnected;

/** Returns true if the device is connected or the status is unknown. */
export const isConnected = () =>
  callWithFallback(async () => getIsConnected(await NetInfo.fetch()) !== false, true);

/** Calls the listener immediately and after every change. `connected` is null if the status is unknown. */
export const onConnectionChange = (listener: (connected: boolean | null) => void) =>
  NetInfo.addEventListener(state => listener(getIsConnected(state)));

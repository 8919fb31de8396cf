import NetInfo, {NetInfoStateType, type NetInfoState} from '@react-native-community/netinfo';

import {callWithFallback} from '../callWithFallback';

// Don't let NetInfo send requests to check the connection. The device's own status is sufficient.
NetInfo.configure({reachabilityShouldRun: () => false});

/**
 * Returns null if the status is unknown. Android reports the type `unknown` with `isConnected: false` until it has
 * checked the connection.
 */
const getIsConnected = ({type, isConnected}: NetInfoState) =>
  type === NetInfoStateType.unknown ? null : isConnected;

/** Treats an unknown status as connected. */
export const isConnected = () =>
  callWithFallback(async () => getIsConnected(await NetInfo.fetch()) !== false, true);

/** Calls the listener immediately and after every change. `connected` is null if the status is unknown. */
export const onConnectionChange = (listener: (connected: boolean | null) => void) =>
  NetInfo.addEventListener(state => listener(getIsConnected(state)));

import NetInfo, {NetInfoStateType, type NetInfoState} from '@react-native-community/netinfo';

import {callWithFallback} from '../callWithFallback';

// What the device itself knows is enough; asking a server on the internet as well would only cost time.
NetInfo.configure({reachabilityShouldRun: () => false});

/** Android says "not connected" before it has looked, as the client starts, and of connections that it has no name for. */
const read = ({type, isConnected}: NetInfoState) => (type === NetInfoStateType.unknown ? null : isConnected);

/** Whether the device reports a connection; one that can't tell counts as connected. */
export const isConnected = () => callWithFallback(async () => read(await NetInfo.fetch()) !== false, true);

/** Tells at once, and after every change, whether there is a connection; null when the device can't tell. */
export const onConnectionChange = (listener: (connected: boolean | null) => void) =>
  NetInfo.addEventListener(state => listener(read(state)));

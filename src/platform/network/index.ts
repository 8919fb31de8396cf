import {onConnectionChange} from './connection';

export {isConnected, onConnectionChange} from './connection';

/** The last reported status, for callers that can't wait for `isConnected`. */
export const network = {isOffline: false};

onConnectionChange(connected => {
  if (connected !== null) network.isOffline = !connected;
});

/** Calls the listener whenever the device comes back online. */
export function onBackOnline(listener: () => void) {
  let wasOffline = false;
  return onConnectionChange(connected => {
    if (wasOffline && connected) listener();
    if (connected !== null) wasOffline = !connected;
  });
}

import {onConnectionChange} from './connection';

export {isConnected, onConnectionChange} from './connection';

/** What the device has said last, for who can't wait until it is asked. */
export const network = {isOffline: false};

onConnectionChange(connected => {
  if (connected !== null) network.isOffline = !connected;
});

/** Tells whenever the device is online again after it was not, whether or not it couldn't tell in between. */
export function onBackOnline(listener: () => void) {
  let wasOffline = false;
  return onConnectionChange(connected => {
    if (wasOffline && connected) listener();
    if (connected !== null) wasOffline = !connected;
  });
}

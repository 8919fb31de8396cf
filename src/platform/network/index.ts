import {onConnectionChange} from './connection';

export {isConnected, onConnectionChange} from './connection';

/** Tells whenever the device is online again after it was not. */
export function onBackOnline(listener: () => void) {
  let wasOffline = false;
  return onConnectionChange(connected => {
    if (wasOffline && connected) listener();
    wasOffline = connected === false;
  });
}

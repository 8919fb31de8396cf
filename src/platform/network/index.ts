import * as connection from './connection';

export {isConnected} from './connection';

let listeners = 0;
let latest: boolean | null = null;

/** Whether the device has told that it is offline. While nobody listens, nothing is known. */
export const isKnownOffline = () => latest === false;

/** Tells at once, and after every change, whether there is a connection; null when the device can't tell. */
export function onConnectionChange(listener: (connected: boolean | null) => void) {
  listeners += 1;
  const stop = connection.onConnectionChange(connected => {
    latest = connected;
    listener(connected);
  });
  return () => {
    stop();
    listeners -= 1;
    if (!listeners) latest = null;
  };
}

/** Tells whenever the device is online again after it was not, whether or not it couldn't tell in between. */
export function onBackOnline(listener: () => void) {
  let wasOffline = false;
  return onConnectionChange(connected => {
    if (wasOffline && connected) listener();
    if (connected !== null) wasOffline = !connected;
  });
}

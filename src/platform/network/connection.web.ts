import type * as nativeConnection from './connection';

export const isConnected: typeof nativeConnection.isConnected = async () => navigator.onLine;

/** Uses the browser's events directly, because NetInfo misses some of them. */
export const onConnectionChange: typeof nativeConnection.onConnectionChange = listener => {
  const notify = () => listener(navigator.onLine);
  notify();
  window.addEventListener('online', notify);
  window.addEventListener('offline', notify);
  return () => {
    window.removeEventListener('online', notify);
    window.removeEventListener('offline', notify);
  };
};

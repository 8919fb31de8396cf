import type * as phones from './connection';

export const isConnected: typeof phones.isConnected = async () => navigator.onLine;

/** The package for phones misses some of the changes that browsers tell. */
export const onConnectionChange: typeof phones.onConnectionChange = listener => {
  const tell = () => listener(navigator.onLine);
  tell();
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
};

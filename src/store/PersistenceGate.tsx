import {useSyncExternalStore, type ReactNode} from 'react';
import {persistor} from './store';

/** Renders `children` when the session and the settings are restored. Until then, players would seem signed out. */
export function PersistenceGate({children}: {children: ReactNode}) {
  const isRehydrated = useSyncExternalStore(persistor.subscribe, persistor.isRehydrated);
  return isRehydrated && children;
}

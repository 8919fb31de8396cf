import {useSyncExternalStore, type ReactNode} from 'react';
import {persistor} from './store';

/** Renders `children` once the persisted state is restored. Until then, players would appear signed out. */
export function PersistenceGate({children}: {children: ReactNode}) {
  const isRehydrated = useSyncExternalStore(persistor.subscribe, persistor.isRehydrated);
  return isRehydrated && children;
}

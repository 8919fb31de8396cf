import {useSyncExternalStore, type ReactNode} from 'react';
import {persistor} from './store';

/** Shows nothing until the player's session and settings are back: a screen must not act on their absence. */
export function PersistenceGate({children}: {children: ReactNode}) {
  return useSyncExternalStore(persistor.subscribe, persistor.isRehydrated) && children;
}

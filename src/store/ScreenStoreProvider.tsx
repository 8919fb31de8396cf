import {createContext, useContext, useState, type ReactNode} from 'react';
import {Provider} from 'react-redux';

import type {RootState} from './rootReducer';
import {store} from './store';

const FreezeContext = createContext(() => {});

/**
 * Returns a function that stops store updates for this screen. Call it before closing the screen and clearing its data.
 * Otherwise, the screen looks empty during the closing animation.
 */
export const useFreezeScreen = () => useContext(FreezeContext);

/** Provides the store to one screen so that `useFreezeScreen` doesn't affect the others. */
export function ScreenStoreProvider({children}: {children: ReactNode}) {
  const [{screenStore, freeze}] = useState(() => {
    let frozenState: RootState | undefined;
    return {
      screenStore: {...store, getState: () => frozenState ?? store.getState()},
      freeze: () => {
        frozenState ??= store.getState();
      },
    };
  });
  return (
    <FreezeContext value={freeze}>
      <Provider store={screenStore}>{children}</Provider>
    </FreezeContext>
  );
}

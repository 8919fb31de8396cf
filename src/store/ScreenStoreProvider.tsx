import {createContext, useContext, useState, type ReactNode} from 'react';
import {Provider} from 'react-redux';

import type {RootState} from './rootReducer';
import {store} from './store';

const FreezeContext = createContext(() => {});

/**
 * Returns a function that freezes the state that the screen sees. Call it before you close the screen and clear its
 * data. Otherwise, the screen looks empty during its closing animation.
 */
export const useFreezeScreen = () => useContext(FreezeContext);

/** Provides the store to a single screen. `useFreezeScreen` freezes only this screen's state. */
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

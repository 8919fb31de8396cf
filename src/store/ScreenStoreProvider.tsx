import {createContext, useContext, useState, type ReactNode} from 'react';
import {Provider} from 'react-redux';

import type {RootState} from './rootReducer';
import {store} from './store';

const FreezeContext = createContext(() => {});

/**
 * Returns a function that stops store updates for this screen. Call it before you close the screen and clear its data,
 * so that the screen doesn't look empty during the closing animation.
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

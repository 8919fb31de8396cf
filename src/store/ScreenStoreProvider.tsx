import {createContext, useContext, useState, type ReactNode} from 'react';
import {Provider} from 'react-redux';

import type {RootState} from './rootReducer';
import {store} from './store';

const KeepLook = createContext(() => {});

/** Called as a screen begins to leave, before what it shows is cleared away. */
export const useFreezeScreen = () => useContext(KeepLook);

/** The one store as a screen sees it. One that slides away keeps its look: it must not tell that its picks are missing. */
export function ScreenStoreProvider({children}: {children: ReactNode}) {
  const [{view, keepLook}] = useState(() => {
    let kept: RootState | undefined;
    return {
      view: {...store, getState: () => kept ?? store.getState()},
      keepLook: () => void (kept ??= store.getState()),
    };
  });
  return (
    <KeepLook value={keepLook}>
      <Provider store={view}>{children}</Provider>
    </KeepLook>
  );
}

import type {RootState} from './rootReducer';
import {store} from './store';

/** Resolves as soon as the store says so, and at the latest after this time. */
export const waitForStore = (isSo: (state: RootState) => boolean, milliseconds: number) =>
  new Promise<void>(resolve => {
    const end = () => {
      clearTimeout(timer);
      unsubscribe();
      resolve();
    };
    const timer = setTimeout(end, milliseconds);
    const unsubscribe = store.subscribe(() => isSo(store.getState()) && end());
    if (isSo(store.getState())) end();
  });

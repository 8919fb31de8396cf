import type {RootState} from './rootReducer';
import {store} from './store';

/** Resolves when `condition` is true, or after `timeout` milliseconds. */
export const waitForStore = (condition: (state: RootState) => boolean, timeout: number) =>
  new Promise<void>(resolve => {
    const finish = () => {
      clearTimeout(timer);
      unsubscribe();
      resolve();
    };
    const finishIfTrue = () => {
      if (condition(store.getState())) finish();
    };
    const timer = setTimeout(finish, timeout);
    const unsubscribe = store.subscribe(finishIfTrue);
    finishIfTrue();
  });

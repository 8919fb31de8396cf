import type {RootState} from './rootReducer';
import {store} from './store';

/** Resolves as soon as the condition is true, or after the timeout in milliseconds. */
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

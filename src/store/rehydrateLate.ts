import type {Store} from '@reduxjs/toolkit';
import {readTimeout, sleep, withTimeout} from '@/utils/timing';

import {rehydratedLate} from './globalActions';
import type {RootState} from './rootReducer';

type Read = () => Promise<object | null>;

/** Between a read that failed and the next, in milliseconds. */
const pause = 1000;

/**
 * For a start that went on without what the device had kept. That comes back with the late answer of the `firstRead`, or by
 * another read: at the next change, and whenever somebody must know.
 */
export function rehydrateLate(store: Store<RootState>, read: Read, firstRead: ReturnType<Read>) {
  const {userId} = store.getState().authentication;
  let isOver = false;
  let finish = () => {};
  const whenRehydrated = new Promise<void>(resolve => (finish = resolve));

  const recallAll = (record: object | null) => {
    // iPhones take what they once failed to read for missing, until the next start. Who is signed in has a record.
    if (!record && userId) throw new Error('The record is missing');
    if (isOver) return;
    isOver = true;
    stop();
    const isAnotherPlayer = !userId || store.getState().authentication.userId !== userId;
    store.dispatch(rehydratedLate({...record, isAnotherPlayer}));
    finish();
  };
  const readAgain = () => read().then(recallAll);
  const readTwice = () => readAgain().catch(() => sleep(pause).then(readAgain));

  let attempt: Promise<void> | undefined;
  /** Resolves when the store holds what was kept, or nobody can tell for now. */
  const rehydrate = () => {
    attempt ??= withTimeout(readTwice(), readTimeout)
      // What is no record twice never becomes one.
      .catch(cause => void (cause instanceof SyntaxError && recallAll({})))
      .finally(() => (attempt = undefined));
    return Promise.race([attempt, whenRehydrated]);
  };
  const stop = store.subscribe(rehydrate);
  firstRead.then(recallAll).catch(() => {});

  return {rehydrate, whenRehydrated};
}

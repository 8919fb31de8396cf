import type {Store} from '@reduxjs/toolkit';
import {isIOS} from '@/utils/platform';
import {readTimeout, sleep, withTimeout} from '@/utils/timing';

import {rehydratedLate} from './globalActions';
import type {RootState} from './rootReducer';

type StoredRecord = object | null;

/** In milliseconds. */
const retryDelay = 1000;

/**
 * Restores the persisted state if it couldn't be read at startup. Retries whenever the store changes or `rehydrate` is
 * called. `firstRead` is the read from startup, which may still succeed.
 */
export function rehydrateLate(
  store: Store<RootState>,
  readRecord: () => Promise<StoredRecord>,
  firstRead: Promise<StoredRecord>,
) {
  const {userId} = store.getState().authentication;
  let isRehydrated = false;
  let resolveRehydrated = () => {};
  const whenRehydrated = new Promise<void>(resolve => (resolveRehydrated = resolve));

  const restoreRecord = (record: StoredRecord) => {
    // After a failed read, iOS can report an existing record as missing until the next startup. Throw an error so that
    // the app doesn't overwrite the record. On Android, a missing record really is gone.
    if (!record && userId && isIOS()) throw new Error('The record is missing');
    if (isRehydrated) return;
    isRehydrated = true;
    unsubscribe();
    const isAnotherPlayer = !userId || store.getState().authentication.userId !== userId;
    store.dispatch(rehydratedLate({...record, isAnotherPlayer}));
    resolveRehydrated();
  };
  const readAndRestore = () => readRecord().then(restoreRecord);
  const readWithRetry = () => readAndRestore().catch(() => sleep(retryDelay).then(readAndRestore));

  let attempt: Promise<void> | undefined;
  /** Resolves when the persisted state is restored or the attempt has failed. */
  const rehydrate = () => {
    attempt ??= withTimeout(readWithRetry(), readTimeout)
      .catch(cause => {
        // Invalid JSON can never be restored, so continue without it.
        if (cause instanceof SyntaxError) restoreRecord({});
      })
      .finally(() => (attempt = undefined));
    return Promise.race([attempt, whenRehydrated]);
  };
  const unsubscribe = store.subscribe(rehydrate);
  firstRead.then(restoreRecord).catch(() => {});

  return {rehydrate, whenRehydrated};
}

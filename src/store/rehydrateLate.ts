import type {Store} from '@reduxjs/toolkit';
import {isIOS} from '@/utils/platform';
import {readTimeout, sleep, withTimeout} from '@/utils/timing';

import {rehydratedLate} from './globalActions';
import type {RootState} from './rootReducer';

type StoredRecord = object | null;

/** Time between two attempts to read the record, in milliseconds. */
const retryDelay = 1000;

/**
 * Loads the persisted state when the app had to start without it because the storage failed or didn't respond in time.
 * Uses the response of `firstRead` if it still arrives. Reads again on each change of the store and on each call of
 * `rehydrate`.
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
    // After a failed read, iOS reports the record as missing until the next startup. Every signed-in player has a
    // record, so it must not be replaced. Android deletes a damaged database, so the record is really missing there.
    if (!record && userId && isIOS()) throw new Error('The record is missing');
    if (isRehydrated) return;
    isRehydrated = true;
    unsubscribe();
    const isAnotherPlayer = !userId || store.getState().authentication.userId !== userId;
    store.dispatch(rehydratedLate({...record, isAnotherPlayer}));
    resolveRehydrated();
  };
  const readAndRestore = () => readRecord().then(restoreRecord);
  const readTwice = () => readAndRestore().catch(() => sleep(retryDelay).then(readAndRestore));

  let attempt: Promise<void> | undefined;
  /** Resolves when the persisted state is in the store, or when the attempt to read it has failed. */
  const rehydrate = () => {
    attempt ??= withTimeout(readTwice(), readTimeout)
      .catch(cause => {
        // A record that isn't valid JSON can never be restored, so the app continues without it.
        if (cause instanceof SyntaxError) restoreRecord({});
      })
      .finally(() => (attempt = undefined));
    return Promise.race([attempt, whenRehydrated]);
  };
  const unsubscribe = store.subscribe(rehydrate);
  firstRead.then(restoreRecord).catch(() => {});

  return {rehydrate, whenRehydrated};
}

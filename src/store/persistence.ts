import AsyncStorage from '@react-native-async-storage/async-storage';
import {createSelector, type Store} from '@reduxjs/toolkit';
import {credentialStorage} from '@/platform/credentials';
import {dropNulls} from '@/utils/dropNulls';
import {withTimeout} from '@/utils/timing';

import {rehydrated} from './globalActions';
import {rehydrateLate} from './rehydrateLate';
import {rootReducer, type RootState} from './rootReducer';
import {restoreSettings} from './settings';

type TextStorage = {
  /** Resolves to null if nothing is stored. */
  read: () => Promise<string | null>;
  write: (text: string) => Promise<void>;
};

// Uses AsyncStorage directly, because `storageService` returns null for a failed read. That would look like a new
// installation and sign the player out.
const deviceStorage: TextStorage = {
  read: () => AsyncStorage.getItem('root'),
  write: text => AsyncStorage.setItem('root', text),
};

/**
 * Selects the part of the state that `credentialStorage` stores. Excludes `anonToken`, which changes at each startup.
 * That would trigger a write and overwrite a stored session that couldn't be read.
 */
const selectSessionRecord = createSelector(
  ({authentication}: RootState) => authentication.accessToken,
  ({authentication}: RootState) => authentication.refreshToken,
  ({authentication}: RootState) => authentication.userId,
  (accessToken, refreshToken, userId) => ({authentication: {accessToken, refreshToken, userId}}),
);

/** Selects the part of the state that `deviceStorage` stores. */
const selectDeviceRecord = createSelector(
  (state: RootState) => state.settings,
  (state: RootState) => state.payments,
  (state: RootState) => state.registration,
  (settings, payments, registration) => ({
    settings,
    payments,
    // The device storage isn't encrypted, so it must not contain credentials.
    registration: {...registration, password: undefined, phoneCode: undefined, providerToken: undefined},
  }),
);

/** Extends the root reducer to restore the session and the settings at startup. */
export const persistedReducer: typeof rootReducer = (state, action) => {
  const nextState = rootReducer(state, action);
  if (!rehydrated.match(action)) return nextState;
  const authentication = {...nextState.authentication, ...action.payload.authentication};
  const settings = restoreSettings(nextState.settings, action.payload.settings);
  // Without a session, the stored location may belong to a previous player.
  if (!authentication.accessToken) settings.deviceLocation = null;
  return {...nextState, authentication, settings};
};

/** In milliseconds. */
const startupReadTimeout = 5000;

/** Returns null if nothing is stored. Throws if the storage fails or the record isn't valid JSON. */
async function readRecord(storage: TextStorage) {
  const text = await storage.read();
  return text ? dropNulls(JSON.parse(text)) : null;
}

/** Resolves to undefined if the read fails or takes too long. */
const ignoreFailedRead = (record: ReturnType<typeof readRecord>) =>
  withTimeout(record, startupReadTimeout).catch(() => undefined);

/**
 * Writes the selected record to the storage whenever it changes. Only one write runs at a time so that an older record
 * can't overwrite a newer one. Failed writes are retried when the next action is dispatched.
 *
 * `storedState` is the state that is already stored. Returns a function that writes the latest changes. Its promise
 * resolves even if the write fails.
 */
function startWriting<StoredRecord>(
  store: Store<RootState>,
  storage: TextStorage,
  selectRecord: (state: RootState) => StoredRecord,
  storedState: RootState | undefined,
) {
  let writtenRecord = storedState && selectRecord(storedState);
  let pendingWrite: Promise<void> | undefined;

  const writeUntilCurrent = async () => {
    let record: StoredRecord;
    do {
      // Combine all synchronously dispatched actions into one write.
      await Promise.resolve();
      record = selectRecord(store.getState());
      try {
        await storage.write(JSON.stringify(record));
        writtenRecord = record;
      } catch {
        // The device may be locked or full. The next action retries the write.
      }
    } while (selectRecord(store.getState()) !== record);
    pendingWrite = undefined;
  };
  const writeIfChanged = () => {
    const isWriteNeeded = !pendingWrite && selectRecord(store.getState()) !== writtenRecord;
    if (isWriteNeeded) pendingWrite = writeUntilCurrent();
    return pendingWrite;
  };

  store.subscribe(writeIfChanged);
  return async () => writeIfChanged();
}

/** Restores the persisted state, and then persists all later changes. */
export function persist(store: Store<RootState>) {
  let isRehydrated = false;
  let flush = async () => {};
  let rehydrate = async () => {};
  const listeners = new Set<() => void>();

  const restoreAndStartWriting = async () => {
    const readDeviceRecord = () => readRecord(deviceStorage);
    const firstRead = readDeviceRecord();
    const [deviceRecord, session] = await Promise.all([
      ignoreFailedRead(firstRead),
      ignoreFailedRead(readRecord(credentialStorage)),
    ]);
    const hasReadFailed = deviceRecord === undefined;
    const isNewInstallation = deviceRecord === null;
    // iOS keeps the credentials of deleted apps. Ignore them so that new installations start signed out.
    store.dispatch(rehydrated({...deviceRecord, ...(!isNewInstallation && session)}));
    const restoredState = isNewInstallation ? undefined : store.getState();
    const lateRehydration = hasReadFailed ? rehydrateLate(store, readDeviceRecord, firstRead) : undefined;
    if (lateRehydration) rehydrate = lateRehydration.rehydrate;

    isRehydrated = true;
    listeners.forEach(listener => listener());

    // On a new installation, overwrite old credentials before writing the device record. Otherwise, if the app is
    // closed in between, the next startup restores them.
    const flushSession = startWriting(store, credentialStorage, selectSessionRecord, restoredState);
    await flushSession();
    // If the device record couldn't be read, wait until it is restored. Overwriting it could delete pending payments.
    await lateRehydration?.whenRehydrated;
    const storedState = hasReadFailed ? undefined : restoredState;
    flush = startWriting(store, deviceStorage, selectDeviceRecord, storedState);
    await flush();
  };
  void restoreAndStartWriting();

  return {
    isRehydrated: () => isRehydrated,
    /** Writes the latest changes to `deviceStorage`. Resolves even if the write fails. */
    flush: () => flush(),
    /** Retries the read if it failed at startup. Resolves when the state is restored or the retry has failed. */
    rehydrate: () => rehydrate(),
    /** Calls the listener when the state is restored at startup. Returns an unsubscribe function. */
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

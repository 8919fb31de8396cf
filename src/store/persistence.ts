import AsyncStorage from '@react-native-async-storage/async-storage';
import {createSelector, type Store} from '@reduxjs/toolkit';
import {credentialStorage} from '@/platform/credentials';
import {dropNulls} from '@/utils/responses';
import {withTimeout} from '@/utils/timing';

import {rehydrated} from './globalActions';
import {rehydrateLate} from './rehydrateLate';
import {rootReducer, type RootState} from './rootReducer';
import {restoreSettings} from './settings';

type TextStorage = {
  /** Null when nothing is stored. */
  read: () => Promise<string | null>;
  write: (text: string) => Promise<void>;
};

// Not the storage service: it answers a failed read as if nothing were stored, and nothing stored here means a
// new installation, which signs the player out.
const deviceStorage: TextStorage = {
  read: () => AsyncStorage.getItem('root'),
  write: text => AsyncStorage.setItem('root', text),
};

/**
 * What outlives a restart, by the storage that keeps it. The session changes with its player only: one that can't be read
 * at a start is still there at the next.
 */
const selectSession = createSelector(
  ({authentication}: RootState) => authentication.accessToken,
  ({authentication}: RootState) => authentication.refreshToken,
  ({authentication}: RootState) => authentication.userId,
  (accessToken, refreshToken, userId) => ({authentication: {accessToken, refreshToken, userId}}),
);
const selectDeviceRecord = createSelector(
  (state: RootState) => state.settings,
  (state: RootState) => state.payments,
  (state: RootState) => state.registration,
  (settings, payments, registration) => ({
    settings,
    payments,
    // The credentials of the sign-up form never leave the memory.
    registration: {...registration, password: undefined, phoneCode: undefined, providerToken: undefined},
  }),
);

/** The tree, with what the device kept laid over the initial values. */
export const persistedReducer: typeof rootReducer = (state, action) => {
  const next = rootReducer(state, action);
  if (!rehydrated.match(action)) return next;
  const authentication = {...next.authentication, ...action.payload.authentication};
  const settings = restoreSettings(next.settings, action.payload.settings);
  // Of a player whose session was lost: visitors tell where they are by themselves.
  if (!authentication.accessToken) settings.deviceLocation = null;
  return {...next, authentication, settings};
};

const LONGEST_READ = 5000;

/** The stored record; null when there is none. */
async function readRecord(storage: TextStorage) {
  const text = await storage.read();
  return text ? dropNulls(JSON.parse(text)) : null;
}

/** Undefined when it can't be told in time. */
const inTime = (reading: ReturnType<typeof readRecord>) =>
  withTimeout(reading, LONGEST_READ).catch(() => undefined);

/**
 * Writes the record whenever it differs from the one last written. Only one write is under way at a time, so
 * none can land after a newer one; a failed one is repeated at the next dispatch. Gives a way to wait until all that
 * the store holds has been written, or could not be.
 */
function keepWritten<StoredRecord>(
  store: Store<RootState>,
  storage: TextStorage,
  select: (state: RootState) => StoredRecord,
  writtenState: RootState | undefined,
) {
  let written = writtenState && select(writtenState);
  let writing: Promise<void> | undefined;

  const writeAll = async () => {
    let record: StoredRecord;
    do {
      await Promise.resolve(); // Actions dispatched together are written together.
      record = select(store.getState());
      try {
        await storage.write(JSON.stringify(record));
        written = record;
      } catch {
        // The device may be full or locked; the tree still holds everything.
      }
    } while (select(store.getState()) !== record);
    writing = undefined;
  };
  const write = () => (writing ??= select(store.getState()) === written ? undefined : writeAll());

  store.subscribe(write);
  return async () => write();
}

/** Restores the store at once and keeps its stored copy up to date from then on. */
export function persist(store: Store<RootState>) {
  let isRestored = false;
  let writeDeviceRecord = async () => {};
  let recall = async () => {};
  const listeners = new Set<() => void>();

  const run = async () => {
    const readDevice = () => readRecord(deviceStorage);
    const firstRead = readDevice();
    const [deviceRecord, session] = await Promise.all([
      inTime(firstRead),
      inTime(readRecord(credentialStorage)),
    ]);
    // Some phones keep credentials when their owner deletes the app. The next installation starts signed out.
    const isNewInstallation = deviceRecord === null;
    store.dispatch(rehydrated({...deviceRecord, ...(!isNewInstallation && session)}));
    const writtenState = isNewInstallation ? undefined : store.getState();
    const late = deviceRecord === undefined ? rehydrateLate(store, readDevice, firstRead) : undefined;
    if (late) recall = late.rehydrate;

    isRestored = true;
    listeners.forEach(listener => listener());

    // The old credentials go before anything marks the installation as known.
    await keepWritten(store, credentialStorage, selectSession, writtenState)();
    // What can't be read is never replaced: it may hold notes of payments.
    await late?.whenRehydrated;
    writeDeviceRecord = keepWritten(
      store,
      deviceStorage,
      selectDeviceRecord,
      late ? undefined : writtenState,
    );
    await writeDeviceRecord();
  };
  void run();

  return {
    isRehydrated: () => isRestored,
    /** Resolves when the device has kept, or refused, all that outlives a restart, but for the session. */
    flush: () => writeDeviceRecord(),
    /** Resolves when the store holds what the device had kept, or nobody can tell for now. */
    rehydrate: () => recall(),
    /** Tells when restoring has ended. */
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

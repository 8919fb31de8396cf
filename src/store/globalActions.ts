import {createAction} from '@reduxjs/toolkit';

/** Dispatched on logout. Each slice clears player data and keeps device data. */
export const resetAllStateAction = createAction('reset');

/** The persisted slices. A slice is undefined if it was never stored. */
type PersistedState = {settings?: object; payments?: object};

/** Dispatched once at startup, with the persisted state. */
export const rehydrated = createAction<PersistedState & {authentication?: object}>('restored');

/**
 * Dispatched after startup if the persisted state couldn't be read earlier. Doesn't overwrite values that have changed
 * in the meantime. `isAnotherPlayer` means that the persisted state may not belong to the current player.
 */
export const rehydratedLate = createAction<PersistedState & {isAnotherPlayer: boolean}>('rehydratedLate');

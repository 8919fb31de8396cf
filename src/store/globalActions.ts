import {createAction} from '@reduxjs/toolkit';

/** Dispatched when the player logs out. Each slice clears the player's data and keeps the device's data. */
export const resetAllStateAction = createAction('reset');

/** The persisted slices. Undefined if nothing was stored. */
type PersistedState = {settings?: object; payments?: object};

/** Dispatched once at startup, with the persisted state. */
export const rehydrated = createAction<PersistedState & {authentication?: object}>('restored');

/**
 * Dispatched if the persisted state couldn't be read at startup, but later. Values that have changed since startup are
 * kept. `isAnotherPlayer` is true unless the same player has been signed in since startup.
 */
export const rehydratedLate = createAction<PersistedState & {isAnotherPlayer: boolean}>('rehydratedLate');

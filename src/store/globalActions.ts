import {createAction} from '@reduxjs/toolkit';

/** Dispatched on logout. Each slice clears the player's data and keeps the device's data. */
export const resetAllStateAction = createAction('reset');

/** The persisted slices. Undefined if nothing was stored. */
type PersistedState = {settings?: object; payments?: object};

/** Dispatched once at startup, with the persisted state. */
export const rehydrated = createAction<PersistedState & {authentication?: object}>('restored');

/**
 * Dispatched when the persisted state is restored after startup, because the first read failed. Values that have
 * changed in the meantime are kept. `isAnotherPlayer` is false only if the player from startup is still signed in.
 */
export const rehydratedLate = createAction<PersistedState & {isAnotherPlayer: boolean}>('rehydratedLate');

import {createAction} from '@reduxjs/toolkit';

/** Dispatched when the player logs out. Each slice clears the player's data and keeps the device's data. */
export const resetAllStateAction = createAction('reset');

/** The slices that the device stores. They are missing if nothing was stored. */
type PersistedState = {settings?: object; payments?: object};

/** Dispatched once at startup, with the persisted state. */
export const rehydrated = createAction<PersistedState & {authentication?: object}>('restored');

/**
 * Dispatched when the persisted state couldn't be read at startup, but could be read later. Changes since startup take
 * precedence. `isAnotherPlayer` is false only if the player who was signed in at startup still is.
 */
export const rehydratedLate = createAction<PersistedState & {isAnotherPlayer: boolean}>('rehydratedLate');

import {createAction} from '@reduxjs/toolkit';

/** Back to signed out. Each slice decides what of it outlives that. */
export const resetAllStateAction = createAction('reset');

type PersistedState = {settings?: object; payments?: object};

/** What the device kept of the last run, given once at start; slices that were not kept are absent. */
export const rehydrated = createAction<PersistedState & {authentication?: object}>('restored');

/**
 * What the device kept, where it could not be read at the start: whatever has changed since then holds. The player is
 * `another` one by now if somebody has logged out or in meanwhile, or nobody was signed in.
 */
export const rehydratedLate = createAction<PersistedState & {isAnotherPlayer: boolean}>('rehydratedLate');

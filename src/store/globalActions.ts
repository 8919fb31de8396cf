import {createAction} from '@reduxjs/toolkit';

/** Back to signed out. Each slice decides what of it outlives that. */
export const resetAllStateAction = createAction('reset');

/** What the device kept of the last run, given once at start; slices that were not kept are absent. */
export const restored = createAction<{authentication?: object; settings?: object; payments?: object}>(
  'restored',
);

import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

/**
 * Debug builds show a warning if a check takes longer than this, in milliseconds. The default is too short for slow
 * devices.
 */
const debugCheckOptions = {warnAfter: 500};

export const store = configureStore({
  reducer: persistedReducer,
  middleware: getDefaultMiddleware =>
    getDefaultMiddleware({immutableCheck: debugCheckOptions, serializableCheck: debugCheckOptions}),
});

export const persistor = persist(store);

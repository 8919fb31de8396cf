import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

/** Debug builds warn if a store check takes longer than this. The default of 32 ms is too short for slow devices. */
const debugCheckOptions = {warnAfter: 500};

export const store = configureStore({
  reducer: persistedReducer,
  middleware: getDefaultMiddleware =>
    getDefaultMiddleware({immutableCheck: debugCheckOptions, serializableCheck: debugCheckOptions}),
});

export const persistor = persist(store);

import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

/** In milliseconds. On slow devices, the default triggers warnings that cover the tabs in debug builds. */
const debugCheckOptions = {warnAfter: 500};

export const store = configureStore({
  reducer: persistedReducer,
  middleware: getDefaultMiddleware =>
    getDefaultMiddleware({immutableCheck: debugCheckOptions, serializableCheck: debugCheckOptions}),
});

export const persistor = persist(store);

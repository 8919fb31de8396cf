import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

/** In milliseconds. With the default, slow devices show a warning that covers the tabs in debug builds. */
const debugCheckOptions = {warnAfter: 500};

export const store = configureStore({
  reducer: persistedReducer,
  middleware: getDefaultMiddleware =>
    getDefaultMiddleware({immutableCheck: debugCheckOptions, serializableCheck: debugCheckOptions}),
});

export const persistor = persist(store);

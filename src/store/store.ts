import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

/** Debug builds examine every change. On slow phones, a notice of how long that took covered the tabs. */
const check = {warnAfter: 500};

export const store = configureStore({
  reducer: persistedReducer,
  middleware: getDefaultMiddleware => getDefaultMiddleware({immutableCheck: check, serializableCheck: check}),
});

export const persistor = persist(store);

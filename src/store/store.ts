import {configureStore} from '@reduxjs/toolkit';
import {persist, persistedReducer} from './persistence';

export const store = configureStore({reducer: persistedReducer});

export const persistor = persist(store);

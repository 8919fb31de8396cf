import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {ContestEntry} from '@/services/records';
import {resetAllStateAction} from './globalActions';

type EntriesState = {[entryId: string]: ContestEntry};

const initialState: EntriesState = {};

const entries = createSlice({
  name: 'entries',
  initialState,
  reducers: {
    setEntries(state, {payload}: PayloadAction<{entriesMap: EntriesState; overwrite?: boolean}>) {
      if (payload.overwrite) return payload.entriesMap;
      Object.assign(state, payload.entriesMap);
    },
    setEntry(state, {payload}: PayloadAction<{entry: ContestEntry}>) {
      state[payload.entry._id] = payload.entry;
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const entryReducer = entries.reducer;
export const {setEntries, setEntry} = entries.actions;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {RecentSpinsContest, RecentSpinsResponse, RecentWinsResponse} from '@/services/records';

type CommunityState = {
  /** Null until the first successful request. */
  recentWinsEntries: RecentWinsResponse['entries'] | null;
  recentSpinsEntries: RecentSpinsResponse['entries'] | null;
  recentSpinsContest: RecentSpinsContest | null;
  /** ISO date. */
  lastUpdated: string | null;
};

const initialState: CommunityState = {
  recentWinsEntries: null,
  recentSpinsEntries: null,
  recentSpinsContest: null,
  lastUpdated: null,
};

/** Other players' recent results. Not cleared on logout, because they are the same for everyone. */
const community = createSlice({
  name: 'community',
  initialState,
  reducers: {
    setRecentWins(state, {payload}: PayloadAction<RecentWinsResponse>) {
      state.recentWinsEntries = payload.entries;
    },
    setRecentSpins(state, {payload}: PayloadAction<Pick<RecentSpinsResponse, 'entries'>>) {
      state.recentSpinsEntries = payload.entries;
    },
    setRecentSpinsContest(state, {payload}: PayloadAction<Pick<RecentSpinsResponse, 'contest'>>) {
      state.recentSpinsContest = payload.contest ?? null;
    },
    setLastUpdated(state) {
      state.lastUpdated = new Date().toISOString();
    },
  },
});

export const communityReducer = community.reducer;
export const {setRecentWins, setRecentSpins, setRecentSpinsContest, setLastUpdated} = community.actions;

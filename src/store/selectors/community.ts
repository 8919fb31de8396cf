/*
 * Reads fields of the community slice without copying them, so a result keeps its identity until a
 * reducer replaces it.
 */
import type {RootState} from '../rootReducer';

export const selectRecentWins = (state: RootState) => state.community.recentWinsEntries;
export const selectRecentSpins = (state: RootState) => state.community.recentSpinsEntries;
export const selectRecentSpinsContest = (state: RootState) => state.community.recentSpinsContest;
export const selectLastUpdatedCommunity = (state: RootState) => state.community.lastUpdated;

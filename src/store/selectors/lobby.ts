/*
 * Reads the lobby slice, with empty arrays standing in for missing sections and for heroes that
 * aren't stored as an array.
 */
import type {RootState} from '../rootReducer';

export const selectLobbyContests = (state: RootState) => state.lobby.contests;
export const selectLobbyContestSections = (state: RootState) => state.lobby.sections ?? [];
export const selectLobbyHeroes = (state: RootState) =>
  Array.isArray(state.lobby.heroes) ? state.lobby.heroes : [];
export const selectPickEmLobby = (state: RootState) => state.lobby.pickEmLobby;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {LobbyContest, LobbyHero, LobbySection, PickEmLobbyType} from '@/services/records';

type LobbyState = {
  contests: LobbyContest[];
  heroes: LobbyHero[];
  sections: LobbySection[];
  pickEmLobby?: PickEmLobbyType;
};

const initialState: LobbyState = {contests: [], heroes: [], sections: []};

/** The same for every player, so a log-out leaves it. */
const lobby = createSlice({
  name: 'lobby',
  initialState,
  reducers: {
    setLobby(state, {payload}: PayloadAction<Pick<LobbyState, 'contests' | 'heroes' | 'sections'>>) {
      state.contests = payload.contests;
      state.heroes = payload.heroes;
      state.sections = payload.sections;
    },
    setPickEmLobby(state, {payload}: PayloadAction<PickEmLobbyType | undefined>) {
      state.pickEmLobby = payload;
    },
  },
});

export const lobbyReducer = lobby.reducer;
export const {setLobby, setPickEmLobby} = lobby.actions;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {LobbyContest, LobbyHero, LobbySection, PickEmLobbyType} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';
import {removeDuplicates} from '@/utils/removeDuplicates';

type LobbyState = {
  contests: LobbyContest[];
  heroes: LobbyHero[];
  sections: LobbySection[];
  pickEmLobby?: PickEmLobbyType;
};

const initialState: LobbyState = {contests: [], heroes: [], sections: []};

/** Duplicates would leave empty rows in the contest lists. */
const removeDuplicateContests = (contests: LobbyContest[] = []) =>
  removeDuplicates(contests, ({_id, renderType}) =>
    getContestReduxKey({contestId: _id, contestRenderType: renderType}),
  );

/** The lobby isn't cleared on logout, because it is the same for all players. */
const lobby = createSlice({
  name: 'lobby',
  initialState,
  reducers: {
    setLobby(state, {payload}: PayloadAction<Pick<LobbyState, 'contests' | 'heroes' | 'sections'>>) {
      state.contests = removeDuplicateContests(payload.contests);
      state.heroes = payload.heroes;
      state.sections = payload.sections.map(section => ({
        ...section,
        contests: removeDuplicateContests(section.contests),
      }));
    },
    setPickEmLobby(state, {payload}: PayloadAction<PickEmLobbyType | undefined>) {
      state.pickEmLobby = payload;
    },
  },
});

export const lobbyReducer = lobby.reducer;
export const {setLobby, setPickEmLobby} = lobby.actions;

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

/** A list draws what comes twice once, and leaves an empty row in the other place. */
const eachOnce = (contests: LobbyContest[] = []) =>
  removeDuplicates(contests, ({_id, renderType}) =>
    getContestReduxKey({contestId: _id, contestRenderType: renderType}),
  );

/** The same for every player, so a log-out leaves it. */
const lobby = createSlice({
  name: 'lobby',
  initialState,
  reducers: {
    setLobby(state, {payload}: PayloadAction<Pick<LobbyState, 'contests' | 'heroes' | 'sections'>>) {
      state.contests = eachOnce(payload.contests);
      state.heroes = payload.heroes;
      state.sections = payload.sections.map(section => ({...section, contests: eachOnce(section.contests)}));
    },
    setPickEmLobby(state, {payload}: PayloadAction<PickEmLobbyType | undefined>) {
      state.pickEmLobby = payload;
    },
  },
});

export const lobbyReducer = lobby.reducer;
export const {setLobby, setPickEmLobby} = lobby.actions;

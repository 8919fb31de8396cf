import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {SquadQuestion} from '@/services/records';
import {isDefined} from '@/utils/nullish';
import {resetAllStateAction} from './globalActions';

export type SquadContestState = {
  /** Index of the league shown. */
  activeLeague?: number;
  /** By league index, the index of the statistic chosen there. */
  activeStatistic?: {[leagueIndex: number]: number};
  selections: {[questionId: string]: SquadQuestion};
  /** Who can't be drafted any more since the player looked at something else, and is told on return. */
  droppedPlayers?: (SquadQuestion['title'] | undefined)[];
};

type SquadState = {[contestId: string]: SquadContestState};

const initialState: SquadState = {};

type OfContest<Rest = unknown> = PayloadAction<{contestId: string} & Rest>;

const squad = createSlice({
  name: 'squad',
  initialState,
  reducers: {
    setActiveLeague(state, {payload: {contestId, leagueIndex}}: OfContest<{leagueIndex: number}>) {
      const contest = state[contestId];
      if (isDefined(contest?.activeLeague)) {
        contest.activeLeague = leagueIndex;
        contest.activeStatistic ??= {[leagueIndex]: 0};
      } else {
        state[contestId] = {activeLeague: leagueIndex, activeStatistic: {[leagueIndex]: 0}, selections: {}};
      }
    },
    setActiveLeagueStatistic(state, {payload}: OfContest<{statisticIndex: number; leagueIndex?: number}>) {
      const {contestId, statisticIndex} = payload;
      const contest = state[contestId];
      const league = payload.leagueIndex ?? contest?.activeLeague ?? 0;
      const chosen = {[league]: statisticIndex};
      if (contest) contest.activeStatistic = {...contest.activeStatistic, ...chosen};
      else state[contestId] = {activeLeague: league, activeStatistic: chosen, selections: {}};
    },
    addSelection(state, {payload: {contestId, question}}: OfContest<{question: SquadQuestion}>) {
      state[contestId] ??= {selections: {}};
      state[contestId].selections[question._id] = question;
    },
    removeSelection(state, {payload: {contestId, questionId}}: OfContest<{questionId: string}>) {
      state[contestId] ??= {selections: {}};
      delete state[contestId].selections[questionId];
    },
    addDroppedPlayers(
      state,
      {payload: {contestId, players}}: OfContest<{players: (SquadQuestion['title'] | undefined)[]}>,
    ) {
      state[contestId] ??= {selections: {}};
      (state[contestId].droppedPlayers ??= []).push(...players);
    },
    clearDroppedPlayers(state, {payload: {contestId}}: OfContest) {
      delete state[contestId]?.droppedPlayers;
    },
    clearSelections(state, {payload: {contestId}}: OfContest) {
      if (state[contestId]) state[contestId].selections = {};
      delete state[contestId]?.droppedPlayers;
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const squadReducer = squad.reducer;
export const {
  setActiveLeague,
  setActiveLeagueStatistic,
  addSelection,
  removeSelection,
  addDroppedPlayers,
  clearDroppedPlayers,
  clearSelections,
} = squad.actions;

import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {SquadQuestion} from '@/services/records';
import {isDefined} from '@/utils/nullish';
import {resetAllStateAction} from './globalActions';

export type SquadContestState = {
  /** Index of the selected league. */
  activeLeague?: number;
  /** Index of the selected statistic in each league. */
  activeStatistic?: {[leagueIndex: number]: number};
  selections: {[questionId: string]: SquadQuestion};
  /** Picks that became unavailable while the squad wasn't visible. We tell the player when they return. */
  droppedPlayers?: (SquadQuestion['title'] | undefined)[];
};

type SquadState = {[contestId: string]: SquadContestState};

const initialState: SquadState = {};

type ContestAction<Rest = unknown> = PayloadAction<{contestId: string} & Rest>;

const squad = createSlice({
  name: 'squad',
  initialState,
  reducers: {
    setActiveLeague(state, {payload: {contestId, leagueIndex}}: ContestAction<{leagueIndex: number}>) {
      const contestState = state[contestId];
      if (isDefined(contestState?.activeLeague)) {
        contestState.activeLeague = leagueIndex;
        contestState.activeStatistic ??= {[leagueIndex]: 0};
      } else {
        state[contestId] = {activeLeague: leagueIndex, activeStatistic: {[leagueIndex]: 0}, selections: {}};
      }
    },
    setActiveLeagueStatistic(
      state,
      {payload}: ContestAction<{statisticIndex: number; leagueIndex?: number}>,
    ) {
      const {contestId, statisticIndex} = payload;
      const contestState = state[contestId];
      const leagueIndex = payload.leagueIndex ?? contestState?.activeLeague ?? 0;
      if (contestState) {
        contestState.activeStatistic = {...contestState.activeStatistic, [leagueIndex]: statisticIndex};
      } else {
        const activeStatistic = {[leagueIndex]: statisticIndex};
        state[contestId] = {activeLeague: leagueIndex, activeStatistic, selections: {}};
      }
    },
    addSelection(state, {payload: {contestId, question}}: ContestAction<{question: SquadQuestion}>) {
      state[contestId] ??= {selections: {}};
      state[contestId].selections[question._id] = question;
    },
    removeSelection(state, {payload: {contestId, questionId}}: ContestAction<{questionId: string}>) {
      state[contestId] ??= {selections: {}};
      delete state[contestId].selections[questionId];
    },
    addDroppedPlayers(
      state,
      {payload: {contestId, players}}: ContestAction<{players: (SquadQuestion['title'] | undefined)[]}>,
    ) {
      state[contestId] ??= {selections: {}};
      (state[contestId].droppedPlayers ??= []).push(...players);
    },
    clearDroppedPlayers(state, {payload: {contestId}}: ContestAction) {
      delete state[contestId]?.droppedPlayers;
    },
    clearSelections(state, {payload: {contestId}}: ContestAction) {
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

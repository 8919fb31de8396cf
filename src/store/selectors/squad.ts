import type {SquadQuestion, SquadStatisticType} from '@/services/records';
import type {SquadContestState} from '../squad';
import type {RootState} from '../rootReducer';
import {selectContest} from './contests';

type SquadScope = {contestId: string};

/** The entry being built. There is none before the first choice. */
const entryOf = (state: RootState, {contestId}: SquadScope): SquadContestState | undefined =>
  state.squad[contestId];

function activeSection(state: RootState, scope: SquadScope) {
  const contest = selectContest({...scope, contestRenderType: 'squad'})(state);
  return contest && 'sections' in contest
    ? contest.sections?.[selectSquadActiveLeagueIndex(scope)(state)]
    : undefined;
}

export const selectSquadSelections = (scope: SquadScope) => (state: RootState) =>
  entryOf(state, scope)?.selections;

export const selectDroppedPlayers = (scope: SquadScope) => (state: RootState) =>
  entryOf(state, scope)?.droppedPlayers;

export const selectSquadQuestionAnswer =
  ({questionId, ...scope}: SquadScope & {questionId: string}) =>
  (state: RootState): SquadQuestion | undefined =>
    entryOf(state, scope)?.selections[questionId];

export const selectHasMadeSquadSelection = (scope: SquadScope) => (state: RootState) =>
  Object.keys(entryOf(state, scope)?.selections ?? {}).length > 0;

export const selectSquadActiveLeagueIndex = (scope: SquadScope) => (state: RootState) =>
  entryOf(state, scope)?.activeLeague ?? 0;

export const selectSquadActiveStatistics = (scope: SquadScope) => (state: RootState) =>
  entryOf(state, scope)?.activeStatistic ?? {};

export const selectSquadActiveStatisticIndex = (scope: SquadScope) => (state: RootState) => {
  const {activeLeague, activeStatistic} = entryOf(state, scope) ?? {};
  return activeLeague === undefined ? 0 : (activeStatistic?.[activeLeague] ?? 0);
};

export const selectSquadActiveLeague = (scope: SquadScope) => (state: RootState) =>
  activeSection(state, scope)?.league;

export const selectSquadActiveStatisticProperties = (scope: SquadScope) => (state: RootState) => {
  const statisticIndex =
    selectSquadActiveStatistics(scope)(state)[selectSquadActiveLeagueIndex(scope)(state)] ?? 0;
  const statistic: SquadStatisticType | undefined = activeSection(state, scope)?.statistics?.[statisticIndex];
  const statLabel: Partial<SquadStatisticType['statLabel']> = statistic?.statLabel ?? {};
  return {
    statLabel,
    minEntryFee: statistic?.minEntryFee ?? 1,
    maxEntryFee: statistic?.maxEntryFee ?? 0,
    maxLegs: statistic?.maxLegs ?? 3,
    minLegs: statistic?.minLegs ?? 3,
  };
};

/*
 * Reads a player's picks and active tabs in a squad contest and joins them with the contest's
 * sections. The active league is an index into the sections, and the active statistics map each
 * league index to a statistic index within that section. Missing indexes count as 0, so the first
 * league and statistic apply until the player chooses others.
 */
import type {SquadQuestion, SquadStatisticType} from '@/services/records';
import type {SquadContestState} from '../squad';
import type {RootState} from '../rootReducer';
import {selectContest} from './contests';

type SquadScope = {contestId: string};

/** Returns undefined before the player has selected anything in the contest. */
const getContestState = (state: RootState, {contestId}: SquadScope): SquadContestState | undefined =>
  state.squad[contestId];

/** Returns the contest's section for the selected league. */
function getActiveSection(state: RootState, scope: SquadScope) {
  const contest = selectContest({...scope, contestRenderType: 'squad'})(state);
  // The `in` check also narrows the type, since not every contest type has sections.
  if (!contest || !('sections' in contest)) return undefined;
  const leagueIndex = selectSquadActiveLeagueIndex(scope)(state);
  return contest.sections?.[leagueIndex];
}

export const selectSquadSelections = (scope: SquadScope) => (state: RootState) =>
  getContestState(state, scope)?.selections;

export const selectDroppedPlayers = (scope: SquadScope) => (state: RootState) =>
  getContestState(state, scope)?.droppedPlayers;

export const selectSquadQuestionAnswer =
  ({questionId, ...scope}: SquadScope & {questionId: string}) =>
  (state: RootState): SquadQuestion | undefined =>
    getContestState(state, scope)?.selections[questionId];

export const selectHasMadeSquadSelection = (scope: SquadScope) => (state: RootState) =>
  Object.keys(getContestState(state, scope)?.selections ?? {}).length > 0;

export const selectSquadActiveLeagueIndex = (scope: SquadScope) => (state: RootState) =>
  getContestState(state, scope)?.activeLeague ?? 0;

export const selectSquadActiveStatistics = (scope: SquadScope) => (state: RootState) =>
  getContestState(state, scope)?.activeStatistic ?? {};

export const selectSquadActiveStatisticIndex = (scope: SquadScope) => (state: RootState) => {
  const {activeLeague, activeStatistic: statisticIndexes} = getContestState(state, scope) ?? {};
  // The league index is the key for the lookup below, so without it there is nothing to look up.
  if (activeLeague === undefined) return 0;
  return statisticIndexes?.[activeLeague] ?? 0;
};

export const selectSquadActiveLeague = (scope: SquadScope) => (state: RootState) =>
  getActiveSection(state, scope)?.league;

/**
 * With league 1 active and the statistics `{1: 1}`, this reads `sections[1].statistics[1]`. Each
 * limit falls back separately, so a statistic with only a minimum fee keeps it and gets defaults
 * for the rest. A stored 0 is kept, because `??` replaces only null and undefined.
 */
export const selectSquadActiveStatisticProperties = (scope: SquadScope) => (state: RootState) => {
  const leagueIndex = selectSquadActiveLeagueIndex(scope)(state);
  const statisticIndex = selectSquadActiveStatistics(scope)(state)[leagueIndex] ?? 0;
  const section = getActiveSection(state, scope);
  const statistic: SquadStatisticType | undefined = section?.statistics?.[statisticIndex];
  const statLabel: Partial<SquadStatisticType['statLabel']> = statistic?.statLabel ?? {};
  return {
    statLabel,
    minEntryFee: statistic?.minEntryFee ?? 1,
    maxEntryFee: statistic?.maxEntryFee ?? 0,
    maxLegs: statistic?.maxLegs ?? 3,
    minLegs: statistic?.minLegs ?? 3,
  };
};

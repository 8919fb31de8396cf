import {ContestRenderTypes} from '@/constants/schema';
import type {SquadSectionType} from '@/services/records';
import {
  selectContest,
  selectHasMadeSquadSelection,
  selectSquadActiveLeagueIndex,
  selectSquadActiveStatistics,
  store,
} from '@/store';

import {findSquadTab, remapActiveTabs} from './activeTabs';

export type TabOptions = {
  contestId: string;
  /** True until the contest has loaded, and again if a refetch can't find it. */
  isFirstLoad: boolean;
  /** The league and statistic to select on the first load, unless the player already has picks in this contest. */
  initialTab: {league?: string; statistic?: string};
};

type TabsToSelect = {
  /** The league to select, or undefined to leave the selection unchanged. */
  leagueIndex?: number;
  /** The statistics to select. If a league has two, the last one wins. Other leagues keep their statistic. */
  statistics: {leagueIndex: number; statisticIndex: number}[];
};

function getStoredSections(contestId: string) {
  const contest = selectContest({contestId, contestRenderType: ContestRenderTypes.squad})(store.getState());
  return contest && 'sections' in contest ? contest.sections : undefined;
}

/**
 * Finds the selected league and statistics in the new sections, where their indexes may differ. Call this before saving
 * the new contest, because it compares the new sections with the stored ones.
 */
export function getTabsToSelect(
  newSections: SquadSectionType[],
  {contestId, isFirstLoad, initialTab}: TabOptions,
): TabsToSelect {
  const state = store.getState();
  const oldSections = getStoredSections(contestId) ?? newSections;
  const oldTabs = {
    league: selectSquadActiveLeagueIndex({contestId})(state),
    statistics: selectSquadActiveStatistics({contestId})(state),
  };
  const newTabs = remapActiveTabs(oldSections, newSections, oldTabs);
  const movedStatistics = Object.entries(newTabs.statistics)
    .map(([leagueIndex, statisticIndex]) => ({leagueIndex: Number(leagueIndex), statisticIndex}))
    .filter(({leagueIndex, statisticIndex}) => statisticIndex !== (oldTabs.statistics[leagueIndex] ?? 0));

  const isNewSquad = isFirstLoad && !selectHasMadeSquadSelection({contestId})(state);
  const preselectedTab = isNewSquad ? findSquadTab(newSections, initialTab) : undefined;
  if (preselectedTab) {
    return {leagueIndex: preselectedTab.leagueIndex, statistics: [...movedStatistics, preselectedTab]};
  }

  // Always select the league of a new squad. The first `setActiveLeague` call for a contest clears its picks, so it
  // must run before the player picks an athlete.
  const mustSelectLeague = isNewSquad || newTabs.league !== oldTabs.league;
  return {leagueIndex: mustSelectLeague ? newTabs.league : undefined, statistics: movedStatistics};
}

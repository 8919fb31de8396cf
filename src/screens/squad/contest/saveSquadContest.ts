import {ContestRenderTypes, LeagueStatus} from '@/constants/schema';
import type {SquadContestType, SquadSectionType} from '@/services/records';
import {
  selectContest,
  selectHasMadeSquadSelection,
  selectSquadActiveLeagueIndex,
  selectSquadActiveStatistics,
  store,
} from '@/store';
import {setContest} from '@/store/contests';
import {setActiveLeague, setActiveLeagueStatistic} from '@/store/squad';

type TabNames = {league?: string; statistic?: string};

type Options = {
  contestId: string;
  /** True until the contest has loaded, and again if a refetch can't find it. */
  isFirstLoad: boolean;
  /** The league and statistic to select on the first load, unless the player already has picks in this contest. */
  initialTab: TabNames;
};

/**
 * Saves the contest in the store. Then selects the same league and statistics again by name, because their indexes may
 * have changed. If a selected tab was removed, selects the first one.
 */
export function saveSquadContest(
  newContest: SquadContestType,
  {contestId, isFirstLoad, initialTab}: Options,
) {
  const sections = newContest.sections ?? [];
  const selected = getSelectedNames(contestId, sections);
  const isNewSquad = isFirstLoad && !selectHasMadeSquadSelection({contestId})(store.getState());
  if (isNewSquad && isTabAvailable(sections, initialTab)) {
    selected.league = initialTab.league;
    selected.statistics.set(initialTab.league, initialTab.statistic);
  }

  const renderType = ContestRenderTypes.squad;
  store.dispatch(setContest({contest: {...removeQuestions(newContest), _id: contestId, renderType}}));

  const oldLeagueIndex = selectSquadActiveLeagueIndex({contestId})(store.getState());
  const leagueIndex = findIndexOrFirst(sections, ({league}) => league === selected.league);
  // Always select the league of a new squad. The first `setActiveLeague` call for a contest clears its picks, so it
  // must run before the player picks an athlete.
  if (isNewSquad || leagueIndex !== oldLeagueIndex) store.dispatch(setActiveLeague({contestId, leagueIndex}));

  const oldStatisticIndexes = selectSquadActiveStatistics({contestId})(store.getState());
  for (const [index, {league, statistics = []}] of sections.entries()) {
    const selectedStatistic = selected.statistics.get(league);
    const statisticIndex = findIndexOrFirst(statistics, ({statistic}) => statistic === selectedStatistic);
    if (statisticIndex === (oldStatisticIndexes[index] ?? 0)) continue;
    store.dispatch(setActiveLeagueStatistic({contestId, leagueIndex: index, statisticIndex}));
  }
}

type SelectedNames = {
  league?: string;
  /** The selected statistic of each league, by league. */
  statistics: Map<string | undefined, string | undefined>;
};

/** Returns the names of the selected tabs. If no contest is stored yet, the indexes refer to `newSections`. */
function getSelectedNames(contestId: string, newSections: SquadSectionType[]): SelectedNames {
  const state = store.getState();
  const contest = selectContest({contestId, contestRenderType: ContestRenderTypes.squad})(state);
  const storedSections = contest && 'sections' in contest ? contest.sections : undefined;
  const sections = storedSections ?? newSections;
  const leagueIndex = selectSquadActiveLeagueIndex({contestId})(state);
  const statisticIndexes = selectSquadActiveStatistics({contestId})(state);

  const statistics: SelectedNames['statistics'] = new Map();
  for (const [index, section] of sections.entries()) {
    const statisticIndex = statisticIndexes[index] ?? 0;
    statistics.set(section.league, section.statistics?.[statisticIndex]?.statistic);
  }
  return {league: sections[leagueIndex]?.league, statistics};
}

const isTabAvailable = (sections: SquadSectionType[], tab: TabNames) =>
  sections.some(({league, status, statistics}) => {
    if (league !== tab.league || status !== LeagueStatus.active) return false;
    return statistics?.some(({statistic}) => statistic === tab.statistic);
  });

const findIndexOrFirst = <Item>(items: Item[], matches: (item: Item) => boolean) =>
  Math.max(0, items.findIndex(matches));

/**
 * Removes the questions before the contest is saved in the store. There can be thousands, and only the contest screen
 * needs them.
 */
const removeQuestions = (contest: SquadContestType): SquadContestType => ({
  ...contest,
  sections: contest.sections?.map(section => ({
    ...section,
    statistics: section.statistics?.map(statistic => ({...statistic, questions: undefined})),
  })),
});

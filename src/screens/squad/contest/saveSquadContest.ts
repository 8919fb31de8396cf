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

type Options = {
  contestId: string;
  /** True until the contest has loaded, and again if a refetch can't find it. */
  isFirstLoad: boolean;
  /** The league and statistic to select on the first load, unless the player already has picks in this contest. */
  initialTab: {league?: string; statistic?: string};
};

/**
 * Saves the contest in the store. Then selects the same tab and statistics again, because their indexes may have
 * changed. If the selected tab or statistic was removed, selects the first one.
 */
export function saveSquadContest(
  newContest: SquadContestType,
  {contestId, isFirstLoad, initialTab}: Options,
) {
  const sections = newContest.sections ?? [];
  const state = store.getState();
  // If no contest is stored yet, the selected indexes refer to the new one.
  const oldSections = getStoredSections(contestId) ?? sections;
  const oldLeagueIndex = selectSquadActiveLeagueIndex({contestId})(state);
  const oldStatisticIndexes = selectSquadActiveStatistics({contestId})(state);
  const isNewSquad = isFirstLoad && !selectHasMadeSquadSelection({contestId})(state);
  const linkedIndex = isNewSquad ? findLinkedTab(sections, initialTab) : -1;

  const renderType = ContestRenderTypes.squad;
  store.dispatch(setContest({contest: {...removeQuestions(newContest), _id: contestId, renderType}}));

  const sameLeagueIndex = Math.max(0, findSameTab(sections, oldSections, oldLeagueIndex));
  const leagueIndex = linkedIndex >= 0 ? linkedIndex : sameLeagueIndex;
  // Always select the league of a new squad. The first `setActiveLeague` call for a contest clears its picks, so it
  // must run before the player picks an athlete.
  if (isNewSquad || leagueIndex !== oldLeagueIndex) store.dispatch(setActiveLeague({contestId, leagueIndex}));

  const getOldStatistic = (index: number) => {
    const oldIndex = findSameTab(oldSections, sections, index);
    return oldSections[oldIndex]?.statistics?.[oldStatisticIndexes[oldIndex] ?? 0]?.statistic;
  };
  const statisticIndexes = selectSquadActiveStatistics({contestId})(store.getState());
  for (const [index, {statistics = []}] of sections.entries()) {
    const selectedStatistic = index === linkedIndex ? initialTab.statistic : getOldStatistic(index);
    const statisticIndex = findIndexOrFirst(statistics, ({statistic}) => statistic === selectedStatistic);
    if (statisticIndex === (statisticIndexes[index] ?? 0)) continue;
    store.dispatch(setActiveLeagueStatistic({contestId, leagueIndex: index, statisticIndex}));
  }
}

function getStoredSections(contestId: string) {
  const contest = selectContest({contestId, contestRenderType: ContestRenderTypes.squad})(store.getState());
  return contest && 'sections' in contest ? contest.sections : undefined;
}

/** Returns the index of the league's first active tab with the statistic, or -1. */
const findLinkedTab = (sections: SquadSectionType[], link: Options['initialTab']) =>
  sections.findIndex(({league, status, statistics}) => {
    const hasStatistic = statistics?.some(({statistic}) => statistic === link.statistic);
    return league === link.league && status === LeagueStatus.active && hasStatistic;
  });

/**
 * Finds the tab `otherSections[otherIndex]` in another version of the contest, and returns its index in `sections`. If
 * the tab was renamed or removed, returns another tab of its league, or -1.
 */
function findSameTab(sections: SquadSectionType[], otherSections: SquadSectionType[], otherIndex: number) {
  const tabId = getTabIds(otherSections)[otherIndex];
  const index = getTabIds(sections).findIndex(id => id === tabId);
  if (index >= 0) return index;

  const isSameLeague = (section?: SquadSectionType) =>
    section && section.league === otherSections[otherIndex]?.league;
  return isSameLeague(sections[otherIndex]) ? otherIndex : sections.findIndex(isSameLeague);
}

/** Returns a unique ID for each tab. A league can have several tabs, even with the same title. */
export function getTabIds(sections: SquadSectionType[]) {
  const names = sections.map(({league, tabTitle}) => JSON.stringify([league, tabTitle]));
  return names.map((name, index) => {
    const precedingTabs = names.slice(0, index).filter(otherName => otherName === name);
    return `${name} ${precedingTabs.length}`;
  });
}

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

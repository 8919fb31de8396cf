import {ContestRenderTypes} from '@/constants/schema';
import type {SquadContestType} from '@/services/records';
import {
  selectContest,
  selectHasMadeSquadSelection,
  selectSquadActiveLeagueIndex,
  selectSquadActiveStatistics,
  store,
} from '@/store';
import {setContest} from '@/store/contests';
import {setActiveLeague, setActiveLeagueStatistic} from '@/store/squad';

import {findSquadTab, remapActiveTabs, type ActiveSquadTabs} from './activeTabs';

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

function getStoredSections(contestId: string) {
  const contest = selectContest({contestId, contestRenderType: ContestRenderTypes.squad})(store.getState());
  return contest && 'sections' in contest ? contest.sections : undefined;
}

/** Saves the index of each league's selected statistic if the index has changed. */
function saveChangedStatistics(contestId: string, oldTabs: ActiveSquadTabs, newTabs: ActiveSquadTabs) {
  for (const [league, statisticIndex] of Object.entries(newTabs.statistics)) {
    const leagueIndex = Number(league);
    const oldStatisticIndex = oldTabs.statistics[leagueIndex] ?? 0;
    if (statisticIndex !== oldStatisticIndex) {
      store.dispatch(setActiveLeagueStatistic({contestId, leagueIndex, statisticIndex}));
    }
  }
}

type Options = {
  contestId: string;
  /** Whether the contest screen doesn't show the contest yet. This is also the case after the contest wasn't found. */
  isFirstLoad: boolean;
  /** The league and statistic to select on the first load, unless the player already has picks in this contest. */
  initialTab: {league?: string; statistic?: string};
};

/** Saves the contest in the store, and updates the indexes of the selected league and statistics there. */
export function saveSquadContest(
  newContest: SquadContestType,
  {contestId, isFirstLoad, initialTab}: Options,
) {
  const {dispatch, getState} = store;
  const newSections = newContest.sections ?? [];
  const oldSections = getStoredSections(contestId) ?? newSections;
  const oldTabs = {
    league: selectSquadActiveLeagueIndex({contestId})(getState()),
    statistics: selectSquadActiveStatistics({contestId})(getState()),
  };
  const remappedTabs = remapActiveTabs(oldSections, newSections, oldTabs);

  const hasPicks = selectHasMadeSquadSelection({contestId})(getState());
  const mustInitializeTabs = isFirstLoad && !hasPicks;
  const initialTabIndexes = mustInitializeTabs ? findSquadTab(newSections, initialTab) : undefined;

  const renderType = ContestRenderTypes.squad;
  dispatch(setContest({contest: {...removeQuestions(newContest), _id: contestId, renderType}}));

  const leagueIndex = initialTabIndexes?.leagueIndex ?? remappedTabs.league;
  // The first `setActiveLeague` of a contest clears its picks, so it must run before the player picks an athlete.
  if (mustInitializeTabs || leagueIndex !== oldTabs.league) {
    dispatch(setActiveLeague({contestId, leagueIndex}));
  }

  saveChangedStatistics(contestId, oldTabs, remappedTabs);
  if (initialTabIndexes) dispatch(setActiveLeagueStatistic({contestId, ...initialTabIndexes}));
}

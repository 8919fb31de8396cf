import {ContestRenderTypes} from '@/constants/schema';
import type {SquadContestType} from '@/services/records';
import {store} from '@/store';
import {setContest} from '@/store/contests';
import {setActiveLeague, setActiveLeagueStatistic} from '@/store/squad';

import {getTabsToSelect, type TabOptions} from './getTabsToSelect';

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

/** Saves the contest in the store. Also updates the selected tabs, because their indexes may have changed. */
export function saveSquadContest(newContest: SquadContestType, options: TabOptions) {
  const {contestId} = options;
  const {leagueIndex, statistics} = getTabsToSelect(newContest.sections ?? [], options);

  const renderType = ContestRenderTypes.squad;
  store.dispatch(setContest({contest: {...removeQuestions(newContest), _id: contestId, renderType}}));
  if (leagueIndex !== undefined) store.dispatch(setActiveLeague({contestId, leagueIndex}));
  for (const statistic of statistics) store.dispatch(setActiveLeagueStatistic({contestId, ...statistic}));
}

import {useCallback, useState} from 'react';

import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetchContest} from '@/screens/shared/useRefetchContest';
import {useClientBackendService} from '@/services';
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
import {toError, createNotFoundError, useOperation, useRequestOrder, type OperationError} from '@/utils';

import {useValidateSquadSelections} from '../picks/useValidateSquadSelections';
import {findSquadTab, remapActiveTabs} from './activeTabs';

const defaultStatuses: QuestionStatus[] = [QuestionStatus.available];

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

type ContestState = {contest: SquadContestType | null; error: OperationError | null};

/** Fetches a squad contest on request, and refetches it when it changes. */
export function useGetSquadPickSelection({
  contestId,
  questionStatuses = defaultStatuses,
  initialTab = {},
}: {
  contestId: string;
  questionStatuses?: QuestionStatus[];
  /** The league and statistic to select first, unless the player already has picks in this contest. */
  initialTab?: {league?: string; statistic?: string};
}) {
  const clientBackendService = useClientBackendService();
  const {validateSelections, isPicked} = useValidateSquadSelections({contestId});
  const [{contest, error}, setContestState] = useState<ContestState>({contest: null, error: null});
  const startRequest = useRequestOrder();

  /** Saves the contest in the store, and updates the indexes of the selected league and statistics there. */
  const saveContest = (newContest: SquadContestType) => {
    const {dispatch, getState} = store;
    const renderType = ContestRenderTypes.squad;
    const storedContest = selectContest({contestId, contestRenderType: renderType})(getState());
    const newSections = newContest.sections ?? [];
    const oldSections =
      (storedContest && 'sections' in storedContest && storedContest.sections) || newSections;

    const oldTabs = {
      league: selectSquadActiveLeagueIndex({contestId})(getState()),
      statistics: selectSquadActiveStatistics({contestId})(getState()),
    };
    const newTabs = remapActiveTabs(oldSections, newSections, oldTabs);
    const isFirstLoad = !contest && !selectHasMadeSquadSelection({contestId})(getState());
    const linkedTab = isFirstLoad ? findSquadTab(newSections, initialTab) : undefined;

    dispatch(setContest({contest: {...removeQuestions(newContest), _id: contestId, renderType}}));
    // The first `setActiveLeague` of a contest clears its picks, so it must run before the player picks an athlete.
    if (isFirstLoad || newTabs.league !== oldTabs.league) {
      dispatch(setActiveLeague({contestId, leagueIndex: linkedTab?.leagueIndex ?? newTabs.league}));
    }
    for (const [index, statisticIndex] of Object.entries(newTabs.statistics)) {
      const leagueIndex = Number(index);
      const oldStatisticIndex = oldTabs.statistics[leagueIndex] ?? 0;
      if (statisticIndex !== oldStatisticIndex) {
        dispatch(setActiveLeagueStatistic({contestId, leagueIndex, statisticIndex}));
      }
    }
    if (linkedTab) dispatch(setActiveLeagueStatistic({contestId, ...linkedTab}));
  };

  const operation = useOperation({
    fetchPickSelection: async () => {
      const request = startRequest();
      try {
        const response = await clientBackendService.getSquadContest({contestId, questionStatuses});
        if (!request.accept()) return;
        const squadContest = response?.squadContest;
        if (!squadContest) {
          setContestState({contest: null, error: null});
          throw createNotFoundError('contest');
        }
        saveContest(squadContest);
        setContestState({contest: squadContest, error: null});
      } catch (cause) {
        if (!request.isStale()) setContestState(current => ({...current, error: toError(cause)}));
        throw cause;
      }
    },
  });

  const {refetch, refetchDebounced} = useRefetchContest({
    contestId,
    contestRenderType: ContestRenderTypes.squad,
    fetchContest: operation.fetchPickSelection,
    validateSelections,
    isPicked,
    refetchWhenHidden: !contest,
  });
  const showsCreatedQuestions = questionStatuses.includes(QuestionStatus.created);
  const handleQuestionDeleted = useCallback(() => {
    if (showsCreatedQuestions) refetchDebounced();
  }, [showsCreatedQuestions, refetchDebounced]);
  useContestEvent(REALTIME_EVENTS.QUESTION_DELETED, contestId, handleQuestionDeleted);

  // Doesn't spread `operation`, because that would read `isLoading`. Reading it makes the caller re-render whenever it
  // changes.
  return Object.assign(operation, {contest, error, refetchPickSelection: refetch});
}

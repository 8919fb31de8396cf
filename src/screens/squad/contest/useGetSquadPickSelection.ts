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

const available: QuestionStatus[] = [QuestionStatus.available];

/** What others need of it. There may be thousands of players, and the screen has them. */
const withoutPlayers = (contest: SquadContestType): SquadContestType => ({
  ...contest,
  sections: contest.sections?.map(section => ({
    ...section,
    statistics: section.statistics?.map(statistic => ({...statistic, questions: undefined})),
  })),
});

type Loaded = {contest: SquadContestType | null; error: OperationError | null};

/** Loads a squad contest, and loads it again shortly after anything in it has changed. */
export function useGetSquadPickSelection({
  contestId,
  questionStatuses = available,
  initialTab = {},
}: {
  contestId: string;
  questionStatuses?: QuestionStatus[];
  /** Where to begin, for players without a squad. */
  initialTab?: {league?: string; statistic?: string};
}) {
  const clientBackendService = useClientBackendService();
  const {validateSelections, isPicked} = useValidateSquadSelections({contestId});
  const [{contest, error}, setLoaded] = useState<Loaded>({contest: null, error: null});
  const begin = useRequestOrder();

  /** The store counts leagues and statistics, which may stand elsewhere in the new contest. */
  const noteContest = (next: SquadContestType) => {
    const {dispatch, getState} = store;
    const known = selectContest({contestId, contestRenderType: ContestRenderTypes.squad})(getState());
    const {sections: after = []} = next;
    const before = (known && 'sections' in known && known.sections) || after;
    const place = {
      league: selectSquadActiveLeagueIndex({contestId})(getState()),
      statistics: selectSquadActiveStatistics({contestId})(getState()),
    };
    const kept = remapActiveTabs(before, after, place);
    const isOpening = !contest && !selectHasMadeSquadSelection({contestId})(getState());
    const linked = isOpening ? findSquadTab(after, initialTab) : undefined;

    const renderType = ContestRenderTypes.squad;
    dispatch(setContest({contest: {...withoutPlayers(next), _id: contestId, renderType}}));
    // At first also where it is the same: picks must not be the first thing that is known of the player here.
    if (isOpening || kept.league !== place.league) {
      dispatch(setActiveLeague({contestId, leagueIndex: linked?.leagueIndex ?? kept.league}));
    }
    for (const [index, statisticIndex] of Object.entries(kept.statistics)) {
      const leagueIndex = Number(index);
      if (statisticIndex === (place.statistics[leagueIndex] ?? 0)) continue;
      dispatch(setActiveLeagueStatistic({contestId, leagueIndex, statisticIndex}));
    }
    if (linked) dispatch(setActiveLeagueStatistic({contestId, ...linked}));
  };

  const operation = useOperation({
    fetchPickSelection: async () => {
      const reply = begin();
      try {
        const answer = await clientBackendService.getSquadContest({contestId, questionStatuses});
        if (!reply.accept()) return;
        const squadContest = answer?.squadContest;
        if (!squadContest) {
          setLoaded({contest: null, error: null});
          throw createNotFoundError('contest');
        }
        noteContest(squadContest);
        setLoaded({contest: squadContest, error: null});
      } catch (cause) {
        if (!reply.isStale()) setLoaded(last => ({...last, error: toError(cause)}));
        throw cause;
      }
    },
  });

  const {fetchPickSelection} = operation;

  const {refetch, refetchDebounced: reload} = useRefetchContest({
    contestId,
    contestRenderType: ContestRenderTypes.squad,
    fetchContest: fetchPickSelection,
    validateSelections,
    isPicked,
    refetchWhenHidden: !contest,
  });
  const showsCreated = questionStatuses.includes(QuestionStatus.created);
  const reloadCreated = useCallback(() => {
    if (showsCreated) reload();
  }, [showsCreated, reload]);
  useContestEvent(REALTIME_EVENTS.QUESTION_DELETED, contestId, reloadCreated);

  return Object.assign(operation, {contest, error, refetchPickSelection: refetch});
}

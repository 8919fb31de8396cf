import {useState} from 'react';

import {ContestRenderTypes, QuestionStatus} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetchContest} from '@/screens/shared/useRefetchContest';
import {useClientBackendService} from '@/services';
import type {SquadContestType} from '@/services/records';
import {toError, createNotFoundError, useOperation, useRequestOrder, type OperationError} from '@/utils';

import {useValidateSquadSelections} from '../picks/useValidateSquadSelections';
import {saveSquadContest} from './saveSquadContest';

const defaultStatuses: QuestionStatus[] = [QuestionStatus.available];

type Options = {
  contestId: string;
  questionStatuses?: QuestionStatus[];
  /** The league and statistic to select first, unless the player already has picks in this contest. */
  initialTab?: {league?: string; statistic?: string};
};

/** Returns a squad contest and keeps it up to date. The caller must trigger the first fetch. */
export function useGetSquadPickSelection({
  contestId,
  questionStatuses = defaultStatuses,
  initialTab = {},
}: Options) {
  const clientBackendService = useClientBackendService();
  const {validateSelections, isPicked} = useValidateSquadSelections({contestId});
  const [contest, setContest] = useState<SquadContestType | null>(null);
  const [error, setError] = useState<OperationError | null>(null);
  const startRequest = useRequestOrder();

  const operation = useOperation({
    fetchPickSelection: async () => {
      const request = startRequest();
      try {
        const response = await clientBackendService.getSquadContest({contestId, questionStatuses});
        if (!request.accept()) return;
        const newContest = response?.squadContest;
        if (!newContest) {
          setContest(null);
          throw createNotFoundError('contest');
        }
        saveSquadContest(newContest, {contestId, isFirstLoad: !contest, initialTab});
        setContest(newContest);
        setError(null);
      } catch (cause) {
        if (!request.isStale()) setError(toError(cause));
        throw cause;
      }
    },
  });
  const {fetchPickSelection} = operation;

  const {refetch, refetchDebounced} = useRefetchContest({
    contestId,
    contestRenderType: ContestRenderTypes.squad,
    fetchContest: fetchPickSelection,
    validateSelections,
    isPicked,
    refetchWhenHidden: !contest,
  });
  const showsCreatedQuestions = questionStatuses.includes(QuestionStatus.created);
  useContestEvent(REALTIME_EVENTS.QUESTION_DELETED, contestId, () => {
    if (showsCreatedQuestions) refetchDebounced();
  });

  return {
    contest,
    error,
    fetchPickSelection,
    refetchPickSelection: refetch,
    /** A getter so that only callers that read `isLoading` re-render when it changes. */
    get isLoading() {
      return operation.isLoading;
    },
  };
}

import {useCallback, useState} from 'react';

import {QuestionStatus} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService} from '@/services';
import type {MultiLineQuestionType} from '@/services/records';
import {
  createNotFoundError,
  NoResponseError,
  useOperation,
  useRequestOrder,
  type OperationError,
} from '@/utils';

import {toPlayableQuestion} from '../lines/questionView';

/** Keeps one question as the backend has it now: it is read again when its contest changes, and after each gap. */
export function useGetMultiLineQuestion({
  contestId,
  questionId,
  questionStatus = QuestionStatus.available,
  storedQuestion,
}: {
  contestId: string;
  questionId: string;
  questionStatus?: QuestionStatus;
  storedQuestion: MultiLineQuestionType;
}) {
  const clientBackendService = useClientBackendService();
  const [question, setQuestion] = useState(storedQuestion);
  const [error, setError] = useState<OperationError>();
  const begin = useRequestOrder();
  const {read, isLoading} = useOperation({
    read: async () => {
      const reply = await clientBackendService.getMultiLineQuestion({contestId, questionId, questionStatus});
      const question = toPlayableQuestion(reply.question);
      if (!question) throw createNotFoundError('question');
      return {question};
    },
  });

  const fetchQuestion = useCallback(async () => {
    const turn = begin();
    setError(undefined);
    const reply = await read();
    if (reply.error instanceof NoResponseError) return {error: reply.error};
    if (!turn.accept()) return {};
    if (reply.error) setError(reply.error);
    else setQuestion(reply.question);
    return {};
  }, [begin, read]);

  // It is shown in a drawer, which belongs to no screen.
  const {refetch, refetchDebounced} = useRefetch(fetchQuestion, {refetchWhenHidden: true});
  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, refetchDebounced);
  useRefetchOnReconnect(refetch);

  return {question, isLoading, error, fetchQuestion};
}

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

import {toPlayableQuestion} from '../lines/toPlayableQuestion';

/** Returns the latest version of a question. Refetches it when its contest changes and after a reconnect. */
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
  const startRequest = useRequestOrder();
  const {requestQuestion, isLoading} = useOperation({
    requestQuestion: async () => {
      const response = await clientBackendService.getMultiLineQuestion({
        contestId,
        questionId,
        questionStatus,
      });
      const question = toPlayableQuestion(response.question);
      if (!question) throw createNotFoundError('question');
      return {question};
    },
  });

  const fetchQuestion = useCallback(async () => {
    const request = startRequest();
    setError(undefined);
    const result = await requestQuestion();
    // Return the error so that `useRefetch` retries the request.
    if (result.error instanceof NoResponseError) return {error: result.error};
    if (!request.accept()) return {};
    if (result.error) setError(result.error);
    else setQuestion(result.question);
    return {};
  }, [startRequest, requestQuestion]);

  // This hook runs in an overlay. Overlays always count as hidden, so by default it would never refetch.
  const {refetch, refetchDebounced} = useRefetch(fetchQuestion, {refetchWhenHidden: true});
  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, refetchDebounced);
  useRefetchOnReconnect(refetch);

  return {question, isLoading, error, fetchQuestion};
}

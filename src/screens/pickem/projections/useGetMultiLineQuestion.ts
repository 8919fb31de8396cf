import {useCallback, useState} from 'react';

import {QuestionStatus} from '@/constants/schema';
import {REALTIME_EVENTS, useSSEListener, type RealtimeEvents} from '@/realtime';
import {useAppState} from '@/screens/shared/useAppState';
import {useClientBackendService} from '@/services';
import type {MultiLineQuestionType} from '@/services/records';
import {NetworkingError, useOperation, type OperationError} from '@/utils';

import {isComplete} from '../lines/questionView';

type ContestUpdate = RealtimeEvents[typeof REALTIME_EVENTS.CBE_CONTEST_UPDATED][0];

/**
 * Keeps one question as the backend has it now: it is read again when its contest changes and when the player comes
 * back to the client. Reads may overlap; what arrives last holds.
 */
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
  const {read, isLoading} = useOperation({
    read: async () => {
      const reply = await clientBackendService.getMultiLineQuestion({contestId, questionId, questionStatus});
      if (!isComplete(reply.question)) {
        throw new NetworkingError({
          name: 'No Question',
          message: 'The reply holds no question',
          errorCode: 2,
        });
      }
      return reply;
    },
  });

  const fetchQuestion = useCallback(async () => {
    setError(undefined);
    const reply = await read();
    if (reply.error) setError(reply.error);
    else setQuestion(reply.question);
  }, [read]);

  const refresh = useCallback(
    (update: ContestUpdate) => {
      if (update.contestId === contestId) void fetchQuestion();
    },
    [contestId, fetchQuestion],
  );
  useSSEListener(REALTIME_EVENTS.CBE_CONTEST_UPDATED, refresh);
  useAppState({onReturnToForeground: fetchQuestion});

  return {question, isLoading, error, fetchQuestion};
}

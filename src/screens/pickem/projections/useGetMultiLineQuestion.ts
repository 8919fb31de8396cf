import {useCallback, useState} from 'react';

import {QuestionStatus} from '@/constants/schema';
import {REALTIME_EVENTS} from '@/realtime';
import {useAppState} from '@/screens/shared/useAppState';
import {useContestEvent} from '@/screens/shared/useContestEvent';
import {useClientBackendService} from '@/services';
import type {MultiLineQuestionType} from '@/services/records';
import {missingInReply, useOperation, useReplyOrder, type OperationError} from '@/utils';

import {isComplete} from '../lines/questionView';

/**
 * Keeps one question as the backend has it now: it is read again when its contest changes and when the player comes
 * back to the client.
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
  const begin = useReplyOrder();
  const {read, isLoading} = useOperation({
    read: async () => {
      const reply = await clientBackendService.getMultiLineQuestion({contestId, questionId, questionStatus});
      if (!isComplete(reply.question)) throw missingInReply('question');
      return reply;
    },
  });

  const fetchQuestion = useCallback(async () => {
    const turn = begin();
    setError(undefined);
    const reply = await read();
    if (turn.isLate()) return;
    turn.use();
    if (reply.error) setError(reply.error);
    else setQuestion(reply.question);
  }, [begin, read]);

  useContestEvent(REALTIME_EVENTS.CBE_CONTEST_UPDATED, contestId, fetchQuestion);
  useAppState({onReturnToForeground: fetchQuestion});

  return {question, isLoading, error, fetchQuestion};
}

import {QuestionStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {LongRunningQuestion, MultiLineVerificationQuestion} from '@/services/records';
import {useOperation} from '@/utils';

export type ResolvedQuestion = LongRunningQuestion | MultiLineVerificationQuestion;

type Request = {contestId: string; isMultiLine: boolean; questionStatuses?: QuestionStatus[]};

/** Reads the questions of a contest that wait for an operator. */
export function useGetLongRunningQuestions() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    fetchQuestions: async ({
      contestId,
      isMultiLine,
      questionStatuses = [QuestionStatus.resolved],
    }: Request): Promise<{questions: ResolvedQuestion[]}> => {
      const reply = isMultiLine
        ? await clientBackendService.getMultiLineVerification({_id: contestId})
        : await clientBackendService.getLongRunningQuestions({contestId, questionStatuses});
      return {questions: reply?.questions ?? []};
    },
  });
}

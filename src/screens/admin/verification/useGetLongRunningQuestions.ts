import {QuestionStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {LongRunningQuestion, MultiLineVerificationQuestion} from '@/services/records';
import {useOperation} from '@/utils';

/** To tell the types apart, check for `__typename`. Questions from multi-line contests don't have it. */
export type ResolvedQuestion = LongRunningQuestion | MultiLineVerificationQuestion;

type QuestionsRequest = {contestId: string; isMultiLine: boolean; questionStatuses?: QuestionStatus[]};

/** Fetches a contest's resolved questions for operators to verify or cancel. */
export function useGetLongRunningQuestions() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    fetchQuestions: async ({
      contestId,
      isMultiLine,
      questionStatuses = [QuestionStatus.resolved],
    }: QuestionsRequest): Promise<{questions: ResolvedQuestion[]}> => {
      const response = isMultiLine
        ? await clientBackendService.getMultiLineVerification({_id: contestId})
        : await clientBackendService.getLongRunningQuestions({contestId, questionStatuses});
      return {questions: response?.questions ?? []};
    },
  });
}

import {QuestionStatus} from '@/constants/schema';
import {useClientBackendService} from '@/services';
import type {LongRunningQuestion, MultiLineVerificationQuestion} from '@/services/records';
import {useOperation} from '@/utils';

/** Only questions of multi-line contests have no `__typename`. */
export type ResolvedQuestion = LongRunningQuestion | MultiLineVerificationQuestion;

type Request = {contestId: string; isMultiLine: boolean; questionStatuses?: QuestionStatus[]};

/** Fetches the questions of a contest whose results an operator must verify. */
export function useGetLongRunningQuestions() {
  const clientBackendService = useClientBackendService();
  return useOperation({
    fetchQuestions: async ({
      contestId,
      isMultiLine,
      questionStatuses = [QuestionStatus.resolved],
    }: Request): Promise<{questions: ResolvedQuestion[]}> => {
      const response = isMultiLine
        ? await clientBackendService.getMultiLineVerification({_id: contestId})
        : await clientBackendService.getLongRunningQuestions({contestId, questionStatuses});
      return {questions: response?.questions ?? []};
    },
  });
}

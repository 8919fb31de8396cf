import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import type {QuestionLockBehavior} from '@/services/records';

import {confirmAndSendChange} from './confirmAndSendChange';

type GroupUpdate = {contestId: string; groupIdentifier: string; lockBehavior?: QuestionLockBehavior};
type ConfirmationOptions = {
  /** Name of the group, shown in the confirmation popup. */
  subject?: string;
  onSuccess?: () => void;
  onError?: () => void;
};

/** Lets operators change the lock time of a group of questions. They must confirm each change. */
export function useBulkUpdateQuestions() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();

  const bulkUpdateQuestions = ({
    contestId,
    groupIdentifier,
    lockBehavior,
    ...options
  }: GroupUpdate & ConfirmationOptions) => {
    if (!isAdmin || !lockBehavior) return;
    confirmAndSendChange({
      title: 'Edit Lock Time?',
      content: 'This will impact all questions with the group icon and all other statuses',
      send: () => contestService.bulkUpdateQuestions({contestId, groupIdentifier, lockBehavior}),
      successKey: 'pickSelection.adminButton.updatedLock',
      ...options,
    });
  };
  return {bulkUpdateQuestions};
}

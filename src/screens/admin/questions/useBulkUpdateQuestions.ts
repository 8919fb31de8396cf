import {useCallback} from 'react';

import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import type {QuestionLockBehavior} from '@/services/records';
import {useOperation} from '@/utils';

import {confirmChange} from './confirmChange';

type LockChange = {contestId: string; groupIdentifier: string; lockBehavior?: QuestionLockBehavior};
type Asking = {
  /** Names the group. */
  subject?: string;
  onSuccess?: () => void;
  onError?: () => void;
};

/** Moves the time at which a group of questions locks. */
export function useBulkUpdateQuestions() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {change} = useOperation({
    change: async (group: Required<LockChange>) => void (await contestService.bulkUpdateQuestions(group)),
  });

  const bulkUpdateQuestions = useCallback(
    ({contestId, groupIdentifier, lockBehavior, ...asking}: LockChange & Asking) => {
      if (!isAdmin || !lockBehavior) return;
      confirmChange({
        title: 'Edit Lock Time?',
        content: 'This will impact all questions with the group icon and all other statuses',
        send: () => change({contestId, groupIdentifier, lockBehavior}),
        successKey: 'pickSelection.adminButton.updatedLock',
        ...asking,
      });
    },
    [isAdmin, change],
  );
  return {bulkUpdateQuestions};
}

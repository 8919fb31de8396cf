import {useState} from 'react';

import type {DateTime, QuestionLockBehavior} from '@/services/records';

import {promptForTime} from './promptForTime';
import {useBulkUpdateQuestions} from './useBulkUpdateQuestions';

type Group = {
  contestId: string;
  groupIdentifier: string;
  /** Name of the group, shown in the confirmation popup. */
  subject?: string;
  lockTime?: DateTime;
  /** The group's current lock behavior. Only its lock time changes. */
  lockBehavior?: Partial<QuestionLockBehavior>;
};

/** Returns a function that lets the operator change the lock time of a group of questions. */
export function useEditLockTime({lockTime, lockBehavior, ...group}: Group) {
  const {bulkUpdateQuestions} = useBulkUpdateQuestions();
  const [savedChange, setSavedChange] = useState<{oldLockTime?: DateTime; newLockTime: DateTime}>();
  // `lockTime` is outdated until the caller refetches the group.
  const isLockTimeOutdated = savedChange && savedChange.oldLockTime === lockTime;
  const currentLockTime = isLockTimeOutdated ? savedChange.newLockTime : lockTime;

  return () =>
    promptForTime({
      title: 'Edit Lock Time',
      initialTime: currentLockTime ? new Date(currentLockTime) : new Date(),
      onConfirm: time => {
        const newLockTime = time.toISOString();
        bulkUpdateQuestions({
          ...group,
          lockBehavior: {...lockBehavior, details: {...lockBehavior?.details, lockTime: newLockTime}},
          onSuccess: () => setSavedChange({oldLockTime: lockTime, newLockTime}),
        });
      },
    });
}

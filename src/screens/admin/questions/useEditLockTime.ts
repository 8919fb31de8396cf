import {useState} from 'react';

import type {DateTime, QuestionLockBehavior} from '@/services/records';

import {promptForTime} from './promptForTime';
import {useBulkUpdateQuestions} from './useBulkUpdateQuestions';

type Group = {
  contestId: string;
  groupIdentifier: string;
  subject?: string;
  lockTime?: DateTime;
  /** The group's rule; its time gives way to the new one. */
  lockBehavior?: Partial<QuestionLockBehavior>;
};

/** Lets an operator choose when a group of questions locks. */
export function useEditLockTime({lockTime, lockBehavior, ...group}: Group) {
  const {bulkUpdateQuestions} = useBulkUpdateQuestions();
  /** Holds until the backend names another time than the one that was replaced. */
  const [changed, setChanged] = useState<{from?: DateTime; to: DateTime}>();
  const current = changed && changed.from === lockTime ? changed.to : lockTime;

  return () =>
    promptForTime({
      title: 'Edit Lock Time',
      initial: current ? new Date(current) : new Date(),
      onChoose: time => {
        const to = time.toISOString();
        bulkUpdateQuestions({
          ...group,
          lockBehavior: {...lockBehavior, details: {...lockBehavior?.details, lockTime: to}},
          onSuccess: () => setChanged({from: lockTime, to}),
        });
      },
    });
}

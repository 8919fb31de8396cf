import {useCallback} from 'react';

import {QuestionStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import type {StatusChange} from '@/services/ContestService';
import {useOperation} from '@/utils';

import {confirmChange} from './confirmChange';

type Change = StatusChange & {contestId: string; onSuccess?: () => void};
type QuestionChange = Change & {questionId: string};
type Asking = {
  /** Names the question or group. */
  subject?: string;
  /** Also when the operator decides against it. */
  onError?: () => void;
};
type GroupChange = Change & {groupIdentifier: string; numQuestions: number; lockTime?: string};

const texts = 'pickSelection.adminButton';
const successKey = `${texts}.success`;

/** How operators show, hide, lock, verify and cancel questions, one at a time or a whole group. */
export function useUpdateQuestionStatus() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {changeQuestion, changeGroup} = useOperation({
    changeQuestion: async (change: QuestionChange) => void (await contestService.setQuestionStatus(change)),
    changeGroup: async (change: GroupChange) => void (await contestService.bulkSetQuestionStatus(change)),
  });

  const updateQuestionStatus = useCallback(
    async ({onSuccess, onError, subject, ...change}: QuestionChange & Asking) => {
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      confirmChange({
        title: {i18nKey: `${texts}.title.${status}`, additionalOptions: {status}},
        content: {i18nKey: `${texts}.content.${status}`},
        subject,
        confirmationStatus: status === QuestionStatus.locked ? status : undefined,
        send: () => changeQuestion(change),
        successKey,
        onSuccess,
        onError,
      });
    },
    [isAdmin, changeQuestion],
  );

  const bulkUpdateStatus = useCallback(
    async ({onSuccess, subject, ...change}: GroupChange & Pick<Asking, 'subject'>) => {
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      const {numQuestions, lockTime} = change;
      confirmChange({
        title: {
          i18nKey: `${texts}.bulkUpdates.${status}`,
          additionalOptions: {numQuestions, count: numQuestions, status},
        },
        content: {i18nKey: `${texts}.bulkContent.${status}`, additionalOptions: {lockTime}},
        subject,
        confirmationStatus: status,
        send: () => changeGroup(change),
        successKey,
        onSuccess,
      });
    },
    [isAdmin, changeGroup],
  );

  return {updateQuestionStatus, bulkUpdateStatus};
}

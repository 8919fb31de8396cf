/*
 * Prepares status changes for one question or for a whole group and hands them to
 * `confirmAndSendChange`. Both paths derive one status from the change, use it to choose the
 * translated popup texts, and pass the request as a function. They differ in the texts, the
 * service call and when a confirmation status is passed.
 */
import {useCallback} from 'react';

import {QuestionStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import type {StatusChange} from '@/services/ContestService';

import {confirmAndSendChange} from './confirmAndSendChange';

type Change = StatusChange & {contestId: string; onSuccess?: () => void};
type QuestionChange = Change & {questionId: string};
type GroupChange = Change & {groupIdentifier: string; numQuestions: number; lockTime?: string};
type ConfirmationOptions = {
  /** Name of the question or group, shown in the confirmation popup. */
  subject?: string;
  /** Called if the change fails or the operator cancels it. */
  onError?: () => void;
};

const keyPrefix = 'pickSelection.adminButton';
const successKey = `${keyPrefix}.success`;

/** Lets operators change the status of a question or a group of questions. They must confirm each change. */
export function useUpdateQuestionStatus() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();

  const updateQuestionStatus = useCallback(
    async ({onSuccess, onError, subject, ...change}: QuestionChange & ConfirmationOptions) => {
      // `newStatus` wins if both are set: `locked` with `readyToCancel` gives `locked`, and the
      // title key becomes `pickSelection.adminButton.title.locked`. If neither is set, nothing
      // happens.
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      // For a single question, only locking passes a `confirmationStatus`, which the operator has
      // to type before confirming.
      confirmAndSendChange({
        title: {i18nKey: `${keyPrefix}.title.${status}`, additionalOptions: {status}},
        content: {i18nKey: `${keyPrefix}.content.${status}`},
        subject,
        confirmationStatus: status === QuestionStatus.locked ? status : undefined,
        send: () => contestService.setQuestionStatus(change),
        successKey,
        onSuccess,
        onError,
      });
    },
    [isAdmin, contestService],
  );

  // Unlike the single update, this passes a `confirmationStatus` for every status and takes no
  // `onError`.
  const bulkUpdateStatus = useCallback(
    async ({onSuccess, subject, ...change}: GroupChange & Pick<ConfirmationOptions, 'subject'>) => {
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      // These values fill in the popup texts. They also stay in `change`, so they reach the
      // service call.
      const {numQuestions, lockTime} = change;
      confirmAndSendChange({
        title: {
          i18nKey: `${keyPrefix}.bulkUpdates.${status}`,
          additionalOptions: {numQuestions, count: numQuestions, status},
        },
        content: {i18nKey: `${keyPrefix}.bulkContent.${status}`, additionalOptions: {lockTime}},
        subject,
        confirmationStatus: status,
        send: () => contestService.bulkSetQuestionStatus(change),
        successKey,
        onSuccess,
      });
    },
    [isAdmin, contestService],
  );

  return {updateQuestionStatus, bulkUpdateStatus};
}

/*
 * Asks an operator to confirm a status change and then sends it, for one question or for a whole
 * group. Both callbacks take the status from the change, open the popup through `ask`, and give it
 * a handler that runs the matching operation. The outcome then goes to `tell`, which reports
 * either the error or the success. Nothing is sent before the confirm button is pressed, so the
 * promise of a callback says nothing about whether the change went through.
 */
import {useCallback} from 'react';

import {showFailure, showNagAlert, showPopup} from '@/app/navigation';
import {ButtonTypes, NagAlertTypes} from '@/constants';
import {QuestionStatus} from '@/constants/schema';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import type {StatusChange} from '@/services/ContestService';
import {useOperation} from '@/utils';

import {StatusConfirmationCheck} from './StatusConfirmationCheck';

/**
 * `onSuccess` runs only after the service call has succeeded, so callers can use it to close their
 * own UI.
 */
type Change = StatusChange & {onSuccess?: () => void};
type QuestionChange = Change & {contestId: string; questionId: string};
type GroupChange = Change & {
  contestId: string;
  groupIdentifier: string;
  numQuestions: number;
  lockTime?: string;
};

type Question = {
  status: string;
  title: string;
  body: string;
  values: Record<string, unknown>;
  isTyped: boolean;
  onConfirm: () => void;
};

/**
 * The status is part of both translation keys, so each status that gets here needs its own texts.
 * Locking one question reads `title.locked` and `content.locked`.
 */
const ask = ({status, title, body, values, isTyped, onConfirm}: Question) =>
  showPopup({
    title: {i18nKey: `pickSelection.adminButton.${title}.${status}`, additionalOptions: {status, ...values}},
    content: {i18nKey: `pickSelection.adminButton.${body}.${status}`, additionalOptions: values},
    children: isTyped && <StatusConfirmationCheck status={status} />,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'pickSelection.adminButton.skip'}},
      {
        type: ButtonTypes.PRIMARY,
        text: {i18nKey: 'pickSelection.adminButton.confirm'},
        useControlledDisabledState: isTyped,
        onPress: onConfirm,
      },
    ],
  });

/** How operators show, hide, lock, verify and cancel questions: each change is confirmed first, and sent once. */
export function useUpdateQuestionStatus() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {changeQuestion, changeGroup} = useOperation({
    // The response is dropped, so `tell` decides by the error alone.
    changeQuestion: async (change: QuestionChange) => void (await contestService.setQuestionStatus(change)),
    changeGroup: async (change: GroupChange) => void (await contestService.bulkSetQuestionStatus(change)),
  });

  const updateQuestionStatus = useCallback(
    async (change: QuestionChange) => {
      // A cancellation carries only `newTrackingStatus`, which then selects the popup's texts. If
      // both fields are set, `newStatus` wins.
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      ask({
        status,
        title: 'title',
        body: 'content',
        values: {},
        isTyped: status === QuestionStatus.locked,
        onConfirm: () => void changeQuestion(change).then(outcome => tell(outcome, change)),
      });
    },
    [isAdmin, changeQuestion],
  );

  const bulkUpdateStatus = useCallback(
    async (change: GroupChange) => {
      const status = change.newStatus ?? change.newTrackingStatus;
      if (!isAdmin || !status) return;
      const {numQuestions, lockTime} = change;
      // Groups use the typed check for each status, whereas a single question needs it only for
      // locking.
      ask({
        status,
        title: 'bulkUpdates',
        body: 'bulkContent',
        values: {numQuestions, count: numQuestions, lockTime},
        isTyped: true,
        onConfirm: () => void changeGroup(change).then(outcome => tell(outcome, change)),
      });
    },
    [isAdmin, changeGroup],
  );

  return {updateQuestionStatus, bulkUpdateStatus};
}

function tell({error}: {error?: Error | null}, {onSuccess}: Change) {
  // Returning here skips `onSuccess`, so a drawer that closes on success stays open after an
  // error.
  if (error) return showFailure(error);
  showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: 'pickSelection.adminButton.success'});
  onSuccess?.();
}

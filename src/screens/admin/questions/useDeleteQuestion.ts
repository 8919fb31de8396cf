import {useCallback} from 'react';

import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

import {confirmAndSendChange} from './confirmAndSendChange';

type Question = {contestId: string; questionId: string};
type ConfirmationOptions = {
  /** Name of the question, shown in the confirmation popup. */
  subject?: string;
  onSuccess?: () => void;
};

export function useDeleteQuestion() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {sendDeletion} = useOperation({
    sendDeletion: async (question: Question) => {
      await contestService.deleteQuestion(question);
    },
  });

  const deleteQuestion = useCallback(
    ({subject, onSuccess, ...question}: Question & ConfirmationOptions) => {
      if (!isAdmin) return;
      confirmAndSendChange({
        title: 'Delete Question?',
        content: 'This is not reversible and you will need to recreate',
        subject,
        send: () => sendDeletion(question),
        successKey: 'pickSelection.adminButton.deleted',
        onSuccess,
      });
    },
    [isAdmin, sendDeletion],
  );
  return {deleteQuestion};
}

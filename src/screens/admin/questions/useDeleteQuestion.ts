import {useCallback} from 'react';

import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

import {confirmChange} from './confirmChange';

type Question = {contestId: string; questionId: string};
type Asking = {
  /** Names the question. */
  subject?: string;
  onSuccess?: () => void;
};

export function useDeleteQuestion() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {remove} = useOperation({
    remove: async (question: Question) => void (await contestService.deleteQuestion(question)),
  });

  const deleteQuestion = useCallback(
    ({subject, onSuccess, ...question}: Question & Asking) => {
      if (!isAdmin) return;
      confirmChange({
        title: 'Delete Question?',
        content: 'This is not reversible and you will need to recreate',
        subject,
        send: () => remove(question),
        successKey: 'pickSelection.adminButton.deleted',
        onSuccess,
      });
    },
    [isAdmin, remove],
  );
  return {deleteQuestion};
}

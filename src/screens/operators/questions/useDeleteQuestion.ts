/*
 * Lets admins delete a question after they confirm it in a popup.
 */
import {useCallback} from 'react';

import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

import {confirmChange} from './confirmChange';

type Question = {contestId: string; questionId: string};

export function useDeleteQuestion() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {remove} = useOperation({
    remove: async (question: Question) => void (await contestService.deleteQuestion(question)),
  });

  // `onSuccess` is split off so that only the two IDs reach the service.
  const deleteQuestion = useCallback(
    ({onSuccess, ...question}: Question & {onSuccess?: () => void}) => {
      // For other users the call ends here, without a popup or a call of `onSuccess`.
      if (!isAdmin) return;
      confirmChange({
        title: 'Delete Question?',
        content: 'This is not reversible and you will need to recreate',
        // Runs only once the operator confirms. `confirmChange` reads the `error` of its result.
        send: () => remove(question),
        successKey: 'pickSelection.adminButton.deleted',
        onSuccess,
      });
    },
    [isAdmin, remove],
  );
  return {deleteQuestion};
}

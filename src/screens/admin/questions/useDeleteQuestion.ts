/*
 * Turns a question's IDs into a delete request that is handed to `confirmAndSendChange` together
 * with the popup texts. Users who aren't operators get no popup and send nothing.
 */
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';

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

  // The rest object holds the IDs, so `subject` and `onSuccess` stay out of the service call.
  const deleteQuestion = ({subject, onSuccess, ...question}: Question & ConfirmationOptions) => {
    if (!isAdmin) return;
    confirmAndSendChange({
      title: 'Delete Question?',
      content: 'This is not reversible and you will need to recreate',
      subject,
      send: () => contestService.deleteQuestion(question),
      successKey: 'pickSelection.adminButton.deleted',
      onSuccess,
    });
  };
  return {deleteQuestion};
}

/*
 * Sends a question's changed fields to the backend at once, behind a popup that blocks the screen,
 * and then reports success or failure. Callers don't get the outcome back.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';

type Update = {
  contestId: string;
  questionId: string;
  /** The fields to change. */
  questionUpdate: Record<string, unknown>;
  successKey?: string;
};

/** Updates a question without asking for confirmation, and shows the result. */
export function useUpdateQuestion() {
  const contestService = useContestService();
  const {sendUpdate, isLoading} = useOperation({
    sendUpdate: async (update: Omit<Update, 'successKey'>) => {
      await contestService.updateQuestion(update);
    },
  });

  // `successKey` is taken out first, so the service receives only the IDs and the changed fields.
  const updateQuestion = async ({
    successKey = 'pickSelection.adminButton.savedQuestion',
    ...update
  }: Update) => {
    // Failures arrive in the result's `error` field, so no `try` block is needed here.
    const {error} = await showSavingPopupDuring(sendUpdate(update));
    if (error) showFailure(error);
    else showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
  };
  return {isLoading, updateQuestion};
}

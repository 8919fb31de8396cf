import {useCallback} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

import {showSavingPopupDuring} from '../showSavingPopupDuring';

type Update = {
  contestId: string;
  questionId: string;
  /** The members that change. */
  questionUpdate: Record<string, unknown>;
  successKey?: string;
};

/** Saves a part of a question, and tells what came of it. */
export function useUpdateQuestion() {
  const contestService = useContestService();
  const {save, isLoading} = useOperation({
    save: async (update: Omit<Update, 'successKey'>) => void (await contestService.updateQuestion(update)),
  });

  const updateQuestion = useCallback(
    async ({successKey = 'pickSelection.adminButton.savedQuestion', ...update}: Update) => {
      const {error} = await showSavingPopupDuring(save(update));
      if (error) showFailure(error);
      else showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successKey});
    },
    [save],
  );
  return {isLoading, updateQuestion};
}

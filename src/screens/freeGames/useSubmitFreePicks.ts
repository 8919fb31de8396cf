import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, useNavigation} from '@/navigation';
import {useRunIfNotBusy, type OperationError} from '@/utils';

/**
 * Returns a function that submits picks, shows a banner with the result, and closes the screen after a success. Ignores
 * calls during a submission, so that a double tap submits the picks only once.
 */
export function useSubmitFreePicks() {
  const {runIfNotBusy} = useRunIfNotBusy();
  const {isCurrentPage, pop} = useNavigation();

  return (sendPicks: () => Promise<{error?: OperationError | null}>, successMessageKey: string) =>
    runIfNotBusy(async () => {
      const {error} = await sendPicks();
      if (error) {
        showFailure(error);
        return;
      }
      showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: successMessageKey});
      if (isCurrentPage()) void pop();
    });
}

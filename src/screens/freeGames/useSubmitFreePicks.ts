import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, useNavigation} from '@/navigation';
import {useRunIfNotBusy, type OperationError} from '@/utils';

/**
 * Returns a function that submits picks and shows the result in a banner. Closes the screen on success. Ignores calls
 * while a submission is in progress.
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

import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, useNavigation} from '@/navigation';
import {useRunIfNotBusy, type OperationError} from '@/utils';

/** Sends the picks once, says what came of it, and leaves when they are in. */
export function useSubmitFreePicks() {
  const {runIfNotBusy} = useRunIfNotBusy();
  const {isCurrentPage, pop} = useNavigation();

  return (send: () => Promise<{error?: OperationError | null}>, success: string) =>
    runIfNotBusy(async () => {
      const {error} = await send();
      if (error) return showFailure(error);
      showNagAlert({type: NagAlertTypes.SUCCESS, i18nKey: success});
      if (isCurrentPage()) void pop();
    });
}

import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, prepareForSubmit} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

type Task = {league: string; forceRefresh?: boolean};

/** Fetches a league's sports data anew. One task runs at a time. */
export function useExecuteRefreshTask() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {refresh, isLoading} = useOperation({
    refresh: async (task: Required<Task>) => void (await contestService.executeRefreshTask(task)),
  });

  const executeRefreshTask = async ({league, forceRefresh = false}: Task) => {
    if (isLoading || !isAdmin) return;
    prepareForSubmit();
    const {error} = await refresh({league, forceRefresh});
    if (error) return showFailure(error);
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: 'profile.admin.refreshSuccess',
      additionalOptions: {league},
    });
  };
  return {executeRefreshTask, isLoading};
}

/*
 * Gives admins a function that starts a refresh of one league and reports the outcome, along with
 * a loading flag for the caller. A call passes the guard, prepares for the submit, waits for the
 * operation and ends in either a failure message or a success alert naming the league.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert, prepareForSubmit} from '@/navigation';
import {useIsAdmin} from '@/screens/shared/useIsAdmin';
import {useContestService} from '@/services';
import {useOperation} from '@/utils';

type Task = {league: string; forceRefresh?: boolean};

/** Makes the backend refresh a league's sports data. Ignores calls while a task is running. */
export function useExecuteRefreshTask() {
  const contestService = useContestService();
  const isAdmin = useIsAdmin();
  const {startTask, isLoading} = useOperation({
    startTask: async (task: Required<Task>) => {
      // `Required` makes the caller fill in `forceRefresh`, so the service gets an explicit
      // boolean.
      await contestService.executeRefreshTask(task);
    },
  });

  const executeRefreshTask = async ({league, forceRefresh = false}: Task) => {
    if (isLoading || !isAdmin) return;
    prepareForSubmit();
    const {error} = await startTask({league, forceRefresh});
    // Failures arrive as a returned `error`, not as an exception. Without this return, the success
    // alert would follow the failure message.
    if (error) return showFailure(error);
    showNagAlert({
      type: NagAlertTypes.SUCCESS,
      i18nKey: 'profile.admin.refreshSuccess',
      additionalOptions: {league},
    });
  };
  return {executeRefreshTask, isLoading};
}

import {usePagedRows} from '@/components';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService, useConfigService} from '@/services';
import {selectLoadedBalances, selectUserId, useReduxSelector} from '@/store';
import {useOnChange} from '@/utils';

/** Loads the transactions of `userId`, or of the signed-in player by default. */
export function useTransactionHistory({userId}: {userId?: string}) {
  const clientBackendService = useClientBackendService();
  const {transactionsCount: count = 10} = useConfigService().getDefaultSetting() ?? {};
  const signedInUserId = useReduxSelector(selectUserId);
  const balances = useReduxSelector(selectLoadedBalances);

  const history = usePagedRows({
    params: signedInUserId ? {userId: userId ?? signedInUserId, count} : null,
    fetchPage: page => clientBackendService.getTransactionHistory(page),
    getRows: ({transactions}) => transactions,
  });

  // A reconnect often changes the balances too. Debouncing combines both into one refetch.
  const {refetchDebounced} = useRefetch(history.refetchLoadedPages);
  useRefetchOnReconnect(refetchDebounced);
  useOnChange(balances, refetchDebounced);

  return history;
}

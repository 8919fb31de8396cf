import {usePagedRows} from '@/components';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useClientBackendService, useConfigService} from '@/services';
import {selectLoadedBalances, selectUserId, useReduxSelector} from '@/store';
import {useOnChange} from '@/utils';

/** The signed-in player's transactions, or another player's for operators. Visitors have none. */
export function useTransactionHistory({userId}: {userId?: string}) {
  const clientBackendService = useClientBackendService();
  const {transactionsCount: count = 10} = useConfigService().getDefaultSetting() ?? {};
  const signedInUser = useReduxSelector(selectUserId);

  const history = usePagedRows({
    params: signedInUser ? {userId: userId ?? signedInUser, count} : null,
    fetchPage: page => clientBackendService.getTransactionHistory(page),
    getRows: ({transactions}) => transactions,
  });

  const {refetchDebounced} = useRefetch(history.refetchLoadedPages);
  // It often brings another balance too.
  useRefetchOnReconnect(refetchDebounced);
  useOnChange(useReduxSelector(selectLoadedBalances), refetchDebounced);

  return history;
}

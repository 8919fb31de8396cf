import {usePagedRows} from '@/components';
import {useClientBackendService, useConfigService} from '@/services';
import {selectUserId, useReduxSelector} from '@/store';

/** The signed-in player's transactions, or another player's for operators. Visitors have none. */
export function useTransactionHistory({userId}: {userId?: string}) {
  const clientBackendService = useClientBackendService();
  const {transactionsCount: count = 10} = useConfigService().getDefaultSetting() ?? {};
  const signedInUser = useReduxSelector(selectUserId);

  return usePagedRows({
    question: signedInUser ? {userId: userId ?? signedInUser, count} : null,
    ask: page => clientBackendService.getTransactionHistory(page),
    rowsOf: ({transactions}) => transactions,
  });
}

import {usePagedRows} from '@/components';
import {useClientBackendService, useConfigService} from '@/services';
import {selectUserId, useReduxSelector} from '@/store';

/** The signed-in player's transactions, or another player's for operators. Visitors have none. */
export function useTransactionHistory({userId}: {userId?: string}) {
  const clientBackendService = useClientBackendService();
  const {transactionsCount: count = 10} = useConfigService().getDefaultSetting() ?? {};
  const signedInUser = useReduxSelector(selectUserId);

  const {rows, ...history} = usePagedRows({
    question: signedInUser ? {userId: userId ?? signedInUser, count} : null,
    ask: page => clientBackendService.getTransactionHistory(page),
    rowsOf: ({transactions}) => transactions,
  });
  // A list that lacks a page would be taken for the whole of it.
  return {...history, rows: history.error ? [] : rows};
}

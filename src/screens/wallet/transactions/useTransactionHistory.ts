import {usePagedRows} from '@/components';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useRenewal} from '@/screens/shared/useRenewal';
import {useClientBackendService, useConfigService} from '@/services';
import {selectKnownFunds, selectUserId, useReduxSelector} from '@/store';
import {useOnChange} from '@/utils';

/** The signed-in player's transactions, or another player's for operators. Visitors have none. */
export function useTransactionHistory({userId}: {userId?: string}) {
  const clientBackendService = useClientBackendService();
  const {transactionsCount: count = 10} = useConfigService().getDefaultSetting() ?? {};
  const signedInUser = useReduxSelector(selectUserId);

  const history = usePagedRows({
    question: signedInUser ? {userId: userId ?? signedInUser, count} : null,
    ask: page => clientBackendService.getTransactionHistory(page),
    rowsOf: ({transactions}) => transactions,
  });

  const {renewSoon} = useRenewal(history.reload);
  // It often brings another balance too.
  useCatchUp(renewSoon);
  useOnChange(useReduxSelector(selectKnownFunds), renewSoon);

  return history;
}

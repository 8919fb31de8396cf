import {useEffect, useRef} from 'react';

import {usePagedRows} from '@/components';
import {untilAnswered} from '@/screens/shared/untilAnswered';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useClientBackendService, useConfigService} from '@/services';
import {selectUserBalance, selectUserId, useReduxSelector} from '@/store';
import {useDebounced} from '@/utils';

/** A return to the client often brings another balance too. */
const settlingTime = 500;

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

  const renew = useDebounced(() => void untilAnswered(history.reload), settlingTime);
  useCatchUp(renew);
  const balance = JSON.stringify(useReduxSelector(selectUserBalance));
  const lastBalance = useRef(balance);
  useEffect(() => {
    if (balance === lastBalance.current) return;
    lastBalance.current = balance;
    renew();
  }, [balance, renew]);

  return history;
}

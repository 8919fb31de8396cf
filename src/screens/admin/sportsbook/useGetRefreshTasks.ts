import {useCallback, useRef, useState} from 'react';

import {RefreshOverrideScopes} from '@/constants/services';
import {showFailure} from '@/navigation';
import {useSportsbookService} from '@/services';
import type {MarketRefreshOverride} from '@/services/records';
import {useOperation, useRequestOrder, type OperationError} from '@/utils';

type Leagues = {activeLeagues: string[]; disabledLeagues: MarketRefreshOverride[]};

const none: Leagues = {activeLeagues: [], disabledLeagues: []};

/** The leagues whose updates run, and those whose updates are stopped. */
export function useGetRefreshTasks() {
  const sportsbookService = useSportsbookService();
  const [leagues, setLeagues] = useState<Leagues>();
  const [initialError, setFirstFailure] = useState<OperationError | null>(null);
  const beginRead = useRequestOrder();
  const isKnown = useRef(false);
  const {read, isLoading: loading} = useOperation({
    read: async (): Promise<Leagues> => {
      const {taskList = []} = await sportsbookService.getRefreshTasksList();
      const {data: disabledLeagues = []} = await sportsbookService.getMarketRefreshOverrides({
        scope: RefreshOverrideScopes.LEAGUE,
      });
      const stopped = disabledLeagues.map(({league}) => league);
      const running = taskList.flatMap(({league}) => (league && !stopped.includes(league) ? [league] : []));
      return {activeLeagues: [...new Set(running)], disabledLeagues};
    },
  });

  const fetchLeagues = useCallback(async () => {
    const turn = beginRead();
    const {error, activeLeagues, disabledLeagues} = await read();
    if (error) {
      // Without lists the screen itself has room for what went wrong.
      if (isKnown.current) showFailure(error);
      else setFirstFailure(error);
      return;
    }
    // Each change is followed by a reading, and a slow one may end after the next.
    if (!turn.accept()) return;
    isKnown.current = true;
    setLeagues({activeLeagues, disabledLeagues});
  }, [read, beginRead]);

  return {...(leagues ?? none), isLoaded: Boolean(leagues), initialError, loading, fetchLeagues};
}

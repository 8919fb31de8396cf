import {useCallback, useRef, useState} from 'react';

import {RefreshOverrideScopes} from '@/constants/services';
import {showFailure} from '@/navigation';
import {useSportsbookService} from '@/services';
import type {MarketRefreshOverride} from '@/services/records';
import {useOperation, useRequestOrder, type OperationError} from '@/utils';

type Leagues = {activeLeagues: string[]; disabledLeagues: MarketRefreshOverride[]};

const emptyLists: Leagues = {activeLeagues: [], disabledLeagues: []};

/** Fetches the leagues with and without sportsbook updates. */
export function useGetRefreshTasks() {
  const sportsbookService = useSportsbookService();
  const [leagues, setLeagues] = useState<Leagues>();
  const [initialError, setInitialError] = useState<OperationError | null>(null);
  const startRequest = useRequestOrder();
  const hasLists = useRef(false);
  const {fetchLists, isLoading: loading} = useOperation({
    fetchLists: async (): Promise<Leagues> => {
      const {taskList = []} = await sportsbookService.getRefreshTasksList();
      const {data: disabledLeagues = []} = await sportsbookService.getMarketRefreshOverrides({
        scope: RefreshOverrideScopes.LEAGUE,
      });
      const disabledNames = disabledLeagues.map(({league}) => league);
      // Several tasks can have the same league.
      const activeLeagues = new Set<string>();
      for (const {league} of taskList) {
        if (league && !disabledNames.includes(league)) activeLeagues.add(league);
      }
      return {activeLeagues: [...activeLeagues], disabledLeagues};
    },
  });

  const fetchLeagues = useCallback(async () => {
    const request = startRequest();
    const {error, activeLeagues, disabledLeagues} = await fetchLists();
    if (error) {
      // If the lists are already visible, show the error in a banner instead of replacing them.
      if (hasLists.current) showFailure(error);
      else setInitialError(error);
      return;
    }
    // Ignore stale responses. Requests can overlap, because every change triggers a refetch.
    if (!request.accept()) return;
    hasLists.current = true;
    setLeagues({activeLeagues, disabledLeagues});
  }, [fetchLists, startRequest]);

  return {...(leagues ?? emptyLists), isLoaded: Boolean(leagues), initialError, loading, fetchLeagues};
}

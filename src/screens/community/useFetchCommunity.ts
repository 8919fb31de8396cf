import {useCallback, useEffect} from 'react';

import {useHasPassed} from '@/components';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useConfigService} from '@/services';
import {selectLastUpdatedCommunity, useAppDispatch, useReduxSelector} from '@/store';
import {setLastUpdated} from '@/store/community';
import {PlayerChangedError} from '@/utils';

import {useFetchRecentSpins} from './useFetchRecentSpins';
import {useFetchRecentWins} from './useFetchRecentWins';

const defaultInterval = 15 * 60_000;

/** Keeps the latest wins and spins fresh while its screen is looked at. */
export function useFetchCommunity() {
  const {fetchRecentWins, isLoading: isLoadingWins} = useFetchRecentWins();
  const {fetchRecentSpins, isLoading: isLoadingSpins} = useFetchRecentSpins();
  const dispatch = useAppDispatch();
  const lastUpdated = useReduxSelector(selectLastUpdatedCommunity);
  const interval = useConfigService().getValue('defaults.settings.polling.community', defaultInterval);

  const fetchCommunity = useCallback(async () => {
    const outcomes = await Promise.all([fetchRecentWins(), fetchRecentSpins()]);
    // Whoever has logged in meanwhile has seen nothing yet.
    if (!outcomes.some(({error}) => error instanceof PlayerChangedError)) dispatch(setLastUpdated());
    return {error: outcomes.find(({error}) => error)?.error};
  }, [fetchRecentWins, fetchRecentSpins, dispatch]);

  const {refetch} = useRefetch(fetchCommunity, {refetchWhenHidden: lastUpdated === null});
  const updated = lastUpdated === null ? 0 : Date.parse(lastUpdated);
  const isOld = useHasPassed(updated + interval);
  useEffect(() => {
    // A clock that has been set back would keep the lists for long.
    if (isOld || updated > Date.now() + interval) void refetch();
  }, [isOld, updated, interval, refetch]);

  return {
    fetchCommunity,
    isLoading: isLoadingWins || isLoadingSpins,
    finishedInitialLoading: lastUpdated !== null,
  };
}

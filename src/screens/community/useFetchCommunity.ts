import {useCallback, useEffect} from 'react';

import {useHasPassed} from '@/components';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useConfigService} from '@/services';
import {selectLastUpdatedCommunity, useAppDispatch, useReduxSelector} from '@/store';
import {setLastUpdated} from '@/store/community';
import {PlayerChangedError} from '@/utils';

import {useFetchRecentSpins} from './useFetchRecentSpins';
import {useFetchRecentWins} from './useFetchRecentWins';

/** In milliseconds. */
const defaultInterval = 15 * 60_000;

/** Fetches the recent wins and spins, and refetches them regularly while the screen is in view. */
export function useFetchCommunity() {
  const {fetchRecentWins, isLoading: isLoadingWins} = useFetchRecentWins();
  const {fetchRecentSpins, isLoading: isLoadingSpins} = useFetchRecentSpins();
  const dispatch = useAppDispatch();
  const lastUpdated = useReduxSelector(selectLastUpdatedCommunity);
  const interval = useConfigService().getValue('defaults.settings.polling.community', defaultInterval);

  const fetchCommunity = useCallback(async () => {
    const results = await Promise.all([fetchRecentWins(), fetchRecentSpins()]);
    const hasPlayerChanged = results.some(({error}) => error instanceof PlayerChangedError);
    // If another player signed in during the requests, the responses were dropped, so the data is still outdated.
    if (!hasPlayerChanged) dispatch(setLastUpdated());
    return {error: results.find(({error}) => error)?.error};
  }, [fetchRecentWins, fetchRecentSpins, dispatch]);

  const {refetch} = useRefetch(fetchCommunity, {refetchWhenHidden: lastUpdated === null});
  const updatedAt = lastUpdated === null ? 0 : Date.parse(lastUpdated);
  const isOutdated = useHasPassed(updatedAt + interval);
  useEffect(() => {
    // If the device's clock was set back, `updatedAt` is in the future and would delay the next refetch.
    const wasClockSetBack = updatedAt > Date.now() + interval;
    if (isOutdated || wasClockSetBack) void refetch();
  }, [isOutdated, updatedAt, interval, refetch]);

  return {
    fetchCommunity,
    isLoading: isLoadingWins || isLoadingSpins,
    finishedInitialLoading: lastUpdated !== null,
  };
}

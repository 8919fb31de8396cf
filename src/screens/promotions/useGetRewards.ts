import {useCallback, useEffect} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import type {LoyaltyChange} from '@/services/records';
import {
  selectReachedLevels,
  selectSortedRewards,
  selectUserId,
  getSignedInUserId,
  useReduxSelector,
} from '@/store';
import {useOnChange} from '@/utils';

import {useFetchRewards} from './useFetchRewards';

/** The player's rewards, read as its owner appears. The primary instance also keeps them current by itself. */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const reading = useFetchRewards();
  const {getRewards} = reading;

  const userId = useReduxSelector(selectUserId);
  // The tab's badge counts them.
  const {refetch} = useRefetch(getRewards, {refetchWhenHidden: true});
  useEffect(() => {
    if (userId) void (isPrimary ? refetch() : getRewards());
  }, [userId, isPrimary, refetch, getRewards]);

  const refresh = useCallback(() => {
    if (isPrimary && getSignedInUserId()) refetch();
  }, [isPrimary, refetch]);
  const refreshWhenEarned = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.hasEarnedRewards) refresh();
    },
    [refresh],
  );
  useRefetchOnReconnect(refresh);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refreshWhenEarned);
  // New levels bring some.
  useOnChange(useReduxSelector(selectReachedLevels), refresh);

  return Object.assign(reading, {rewards: useReduxSelector(selectSortedRewards)});
}

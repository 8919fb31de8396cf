import {useEffect} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {
  selectReachedLevels,
  selectSortedRewards,
  selectUserId,
  getSignedInUserId,
  useReduxSelector,
} from '@/store';
import {useOnChange} from '@/utils';

import {useFetchRewards} from './useFetchRewards';

/**
 * Fetches the player's rewards on mount. With `isPrimary`, also refetches them when they may have changed. Set
 * `isPrimary` in only one component, to avoid duplicate requests.
 */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const operation = useFetchRewards();
  const {getRewards} = operation;

  const userId = useReduxSelector(selectUserId);
  // Refetch even while the promotions tab is hidden, because its badge shows the number of rewards.
  const {refetch} = useRefetch(getRewards, {refetchWhenHidden: true});
  useEffect(() => {
    if (!userId) return;
    if (isPrimary) void refetch();
    else void getRewards();
  }, [userId, isPrimary, refetch, getRewards]);

  const refresh = () => {
    if (isPrimary && getSignedInUserId()) refetch();
  };
  useRefetchOnReconnect(refresh);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', loyalty => {
    if (loyalty?.hasEarnedRewards) refresh();
  });
  // Players earn rewards when they reach a new level.
  useOnChange(useReduxSelector(selectReachedLevels), refresh);

  return Object.assign(operation, {rewards: useReduxSelector(selectSortedRewards)});
}

import {useCallback, useEffect} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useAppState} from '@/screens/shared/useAppState';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange} from '@/services/records';
import {selectSortedRewards, selectUserId, signedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {PlayerChangedError, useOperation} from '@/utils';

/** The player's rewards. The primary instance also keeps them current by itself. */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {getRewards, isLoading} = useOperation({
    getRewards: async () => {
      try {
        const {rewards, sortOrder} = await clientBackendService.getUserRewards({userId: signedInUserId()});
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        if (!(cause instanceof PlayerChangedError)) dispatch(setRewards({rewardsMap: {}}));
        throw cause;
      }
    },
  });

  const userId = useReduxSelector(selectUserId);
  useEffect(() => {
    if (userId) void getRewards();
  }, [userId, getRewards]);

  const refresh = useCallback(() => {
    if (isPrimary && signedInUserId()) void getRewards();
  }, [isPrimary, getRewards]);
  const refreshWhenEarned = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.hasEarnedRewards) refresh();
    },
    [refresh],
  );
  useAppState({onReturnToForeground: refresh});
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refreshWhenEarned);

  return {rewards: useReduxSelector(selectSortedRewards), getRewards, isLoading};
}

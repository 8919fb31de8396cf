import {useCallback, useEffect} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange, Reward} from '@/services/records';
import {selectSortedRewards, selectUserId, signedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {createReplyOrder, PlayerChangedError, UnansweredError, useOperation} from '@/utils';

/** Many screens read them: a reply from before an entry would bring back the reward that it has used up. */
const beginRead = createReplyOrder();

/** The player's rewards. The primary instance also keeps them current by itself. */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {getRewards, isLoading} = useOperation({
    getRewards: async () => {
      const turn = beginRead();
      const keep = (rewards: Reward[]) => {
        turn.use();
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
      };
      try {
        const {rewards, sortOrder} = await clientBackendService.getUserRewards({userId: signedInUserId()});
        if (turn.isLate()) return;
        keep(rewards);
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        const isUnknown = cause instanceof PlayerChangedError || cause instanceof UnansweredError;
        if (!isUnknown && !turn.isLate()) keep([]);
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
  useCatchUp(refresh);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refreshWhenEarned);

  return {rewards: useReduxSelector(selectSortedRewards), getRewards, isLoading};
}

import {useCallback, useEffect, useState} from 'react';

import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useRenewal} from '@/screens/shared/useRenewal';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange} from '@/services/records';
import {selectSortedRewards, selectUserId, signedInUserId, useAppDispatch, useReduxSelector} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {createReplyOrder, errorOf, PlayerChangedError, useOperation, type OperationError} from '@/utils';

import {hasExpired} from './useDropExpiredRewards';

/** Many screens read them: a reply from before an entry would bring back the reward that it has used up. */
const beginRead = createReplyOrder();

/** The player's rewards. The primary instance also keeps them current by itself. */
export function useGetRewards({isPrimary = false}: {isPrimary?: boolean} = {}) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [error, setError] = useState<OperationError | null>(null);
  const {getRewards, isLoading} = useOperation({
    getRewards: async () => {
      const turn = beginRead();
      try {
        const reply = await clientBackendService.getUserRewards({userId: signedInUserId()});
        setError(null);
        if (turn.isLate()) return;
        const {rewards: all = [], sortOrder} = reply;
        const rewards = all.filter(reward => !hasExpired(reward));
        turn.use();
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        if (!(cause instanceof PlayerChangedError)) setError(errorOf(cause));
        throw cause;
      }
    },
  });

  const userId = useReduxSelector(selectUserId);
  // The tab's badge counts them.
  const {renew} = useRenewal(getRewards, {isSeenElsewhere: true});
  useEffect(() => {
    if (userId) void (isPrimary ? renew() : getRewards());
  }, [userId, isPrimary, renew, getRewards]);

  const refresh = useCallback(() => {
    if (isPrimary && signedInUserId()) renew();
  }, [isPrimary, renew]);
  const refreshWhenEarned = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.hasEarnedRewards) refresh();
    },
    [refresh],
  );
  useCatchUp(refresh);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', refreshWhenEarned);

  return {rewards: useReduxSelector(selectSortedRewards), getRewards, isLoading, error};
}

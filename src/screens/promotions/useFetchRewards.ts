/*
 * Fetches the player's rewards into the store and reports failures through `error`. Each request
 * takes its place in a shared order before it is sent, and a response is stored only if that order
 * still accepts it.
 */
import {useState} from 'react';

import {useClientBackendService} from '@/services';
import {getSignedInUserId, useAppDispatch} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {createRequestOrder, toError, PlayerChangedError, useOperation, type OperationError} from '@/utils';

import {hasExpired} from './useDropExpiredRewards';

/** Shared by all callers so that a stale response can't bring back a reward that has already been used. */
const startRequest = createRequestOrder();

export function useFetchRewards() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [error, setError] = useState<OperationError | null>(null);
  const operation = useOperation({
    getRewards: async () => {
      const request = startRequest();
      try {
        const response = await clientBackendService.getUserRewards({userId: getSignedInUserId()});
        setError(null);
        // Comes after `setError(null)`, so even an outdated response clears the error, although
        // its rewards are ignored.
        if (!request.accept()) return;
        const {rewards: allRewards = [], sortOrder} = response;
        const rewards = allRewards.filter(reward => !hasExpired(reward));
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        // A change of player isn't shown as an error, but it is still rethrown, so `useOperation`
        // sees every failure.
        if (!(cause instanceof PlayerChangedError)) setError(toError(cause));
        throw cause;
      }
    },
  });
  return Object.assign(operation, {error});
}

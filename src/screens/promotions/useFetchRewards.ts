import {useState} from 'react';

import {useClientBackendService} from '@/services';
import {getSignedInUserId, useAppDispatch} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {createRequestOrder, toError, PlayerChangedError, useOperation, type OperationError} from '@/utils';

import {hasExpired} from './useDropExpiredRewards';

/** Many screens read them: a reply from before an entry would bring back the reward that it has used up. */
const beginRead = createRequestOrder();

/** Reads the player's rewards when it is told to. */
export function useFetchRewards() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [error, setError] = useState<OperationError | null>(null);
  const operation = useOperation({
    getRewards: async () => {
      const turn = beginRead();
      try {
        const reply = await clientBackendService.getUserRewards({userId: getSignedInUserId()});
        setError(null);
        if (!turn.accept()) return;
        const {rewards: all = [], sortOrder} = reply;
        const rewards = all.filter(reward => !hasExpired(reward));
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        if (!(cause instanceof PlayerChangedError)) setError(toError(cause));
        throw cause;
      }
    },
  });
  return Object.assign(operation, {error});
}

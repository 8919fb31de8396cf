import {useState} from 'react';

import {useClientBackendService} from '@/services';
import {signedInUserId, useAppDispatch} from '@/store';
import {setRewards, setRewardsSortOrder} from '@/store/rewards';
import {createReplyOrder, errorOf, PlayerChangedError, useOperation, type OperationError} from '@/utils';

import {hasExpired} from './useDropExpiredRewards';

/** Many screens read them: a reply from before an entry would bring back the reward that it has used up. */
const beginRead = createReplyOrder();

/** Reads the player's rewards when it is told to. */
export function useReadRewards() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const [error, setError] = useState<OperationError | null>(null);
  const operation = useOperation({
    getRewards: async () => {
      const turn = beginRead();
      try {
        const reply = await clientBackendService.getUserRewards({userId: signedInUserId()});
        setError(null);
        if (!turn.use()) return;
        const {rewards: all = [], sortOrder} = reply;
        const rewards = all.filter(reward => !hasExpired(reward));
        dispatch(setRewards({rewardsMap: Object.fromEntries(rewards.map(reward => [reward._id, reward]))}));
        dispatch(setRewardsSortOrder({sortOrder}));
      } catch (cause) {
        if (!(cause instanceof PlayerChangedError)) setError(errorOf(cause));
        throw cause;
      }
    },
  });
  return Object.assign(operation, {error});
}

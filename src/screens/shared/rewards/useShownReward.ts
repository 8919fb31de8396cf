import {useState} from 'react';

import type {PickEmPrizeTypes} from '@/constants/schema';
import {
  selectAreRewardsExpected,
  selectAvailableRewards,
  selectPickEmRewardId,
  useReduxSelector,
} from '@/store';
import type {ContestScope} from '@/store/contests';

import {useRemoveUnavailableReward} from './useRemoveUnavailableReward';

type Options = ContestScope & {prizeType: PickEmPrizeTypes};

/** Returns the selected reward, or the only available one. Deselects the reward if it becomes unavailable. */
export function useShownReward({contestId, contestRenderType, prizeType}: Options, isLocked: boolean) {
  const scope = {contestId, contestRenderType};
  const rewardId = useReduxSelector(selectPickEmRewardId(scope));
  const availableRewards = useReduxSelector(selectAvailableRewards({...scope, prizeType}));
  const areRewardsExpected = useReduxSelector(selectAreRewardsExpected({...scope, prizeType}));
  const selectedReward = availableRewards?.find(({_id}) => _id === rewardId);

  // Keep showing the selected reward during a payment, even if the server has already marked it as used.
  const [lastSelectedReward, setLastSelectedReward] = useState(selectedReward);
  if (!isLocked && lastSelectedReward?._id !== selectedReward?._id) setLastSelectedReward(selectedReward);

  const isUnavailable = Boolean(rewardId && availableRewards && !selectedReward);
  useRemoveUnavailableReward(scope, isUnavailable && !isLocked);

  const onlyReward = availableRewards?.length === 1 ? availableRewards[0] : undefined;
  const currentReward = isLocked ? lastSelectedReward : selectedReward;
  return {
    shownReward: currentReward ?? onlyReward,
    rewardCount: availableRewards?.length ?? 0,
    areRewardsExpected,
    canChangeReward: !onlyReward && !isLocked,
  };
}

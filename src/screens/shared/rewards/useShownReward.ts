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

/**
 * Returns the reward that the player has selected, or the only reward that is available. Deselects a reward that becomes
 * unavailable.
 */
export function useShownReward({contestId, contestRenderType, prizeType}: Options, isLocked: boolean) {
  const scope = {contestId, contestRenderType};
  const rewardId = useReduxSelector(selectPickEmRewardId(scope));
  const availableRewards = useReduxSelector(selectAvailableRewards({...scope, prizeType}));
  const areRewardsExpected = useReduxSelector(selectAreRewardsExpected({...scope, prizeType}));
  const selectedReward = availableRewards?.find(({_id}) => _id === rewardId);

  // Keeps the reward visible during a payment, which uses it up before the player sees the result.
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

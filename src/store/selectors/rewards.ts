import {RewardTypes} from '@/constants/schema';
import {sortRewards} from '@/utils/rewards';
import type {RootState} from '../rootReducer';

export const selectSortedRewards = ({rewards: {rewards, sortOrder}}: RootState) =>
  sortRewards(Object.values(rewards), sortOrder);

/** Every known type is counted, also when the player has none of it. */
export function selectRewardCountByType(state: RootState) {
  const counts: {[type: string]: number} = {};
  for (const type of Object.values(RewardTypes)) counts[type] = 0;
  for (const {type} of Object.values(state.rewards.rewards)) counts[type] = (counts[type] ?? 0) + 1;
  return counts;
}

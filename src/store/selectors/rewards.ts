/*
 * Derives sorted rewards and counts per type from the rewards slice. Both derived results are
 * memoized and stay the same object while their input reference is unchanged.
 */
import {createSelector} from '@reduxjs/toolkit';

import {RewardTypes} from '@/constants/schema';
import {sortRewards} from '@/utils/rewards';
import type {RootState} from '../rootReducer';

export const selectSortedRewards = createSelector(
  (state: RootState) => state.rewards,
  ({rewards, sortOrder}) => sortRewards(Object.values(rewards), sortOrder),
);

export const selectAreRewardsLoaded = (state: RootState) => state.rewards.areLoaded;

/** Returns the number of rewards of each type, including types without rewards. */
export const selectRewardCountByType = createSelector(
  (state: RootState) => state.rewards.rewards,
  rewards => {
    const counts: {[type: string]: number} = {};
    for (const type of Object.values(RewardTypes)) counts[type] = 0;
    // A type outside RewardTypes has no zero yet, so it starts from 0 here instead of becoming
    // NaN.
    for (const {type} of Object.values(rewards)) counts[type] = (counts[type] ?? 0) + 1;
    return counts;
  },
);

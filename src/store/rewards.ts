/*
 * Stores rewards by ID together with the order to sort them in. `setRewards` replaces the whole
 * map and marks it as loaded, while `dropRewards` removes single rewards and leaves that flag
 * alone. The global reset brings back the empty map, the flag, and the default sort order.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {SortDirection} from '@/constants/schema';
import type {Reward} from '@/services/records';
import {resetAllStateAction} from './globalActions';

type RewardsState = {
  rewards: {[rewardId: string]: Reward};
  /** False until the first successful request. */
  areLoaded: boolean;
  /** The sort direction for each number in `Reward.sortPriority`. */
  sortOrder: SortDirection[];
};

const initialState: RewardsState = {
  rewards: {},
  areLoaded: false,
  sortOrder: ['desc', 'asc', 'desc', 'desc'],
};

const rewards = createSlice({
  name: 'rewards',
  initialState,
  reducers: {
    setRewards(state, {payload}: PayloadAction<{rewardsMap: RewardsState['rewards']}>) {
      // The new map isn't merged with the old one, so a reward that is absent from the payload
      // disappears.
      state.rewards = {...payload.rewardsMap};
      state.areLoaded = true;
    },
    dropRewards(state, {payload}: PayloadAction<{rewardIds: string[]}>) {
      // Deleting an ID that isn't in the map has no effect, so the list may contain duplicates.
      for (const id of payload.rewardIds) delete state.rewards[id];
    },
    /** Keeps the previous order if the response doesn't include one. */
    setRewardsSortOrder(state, {payload}: PayloadAction<{sortOrder?: SortDirection[] | null}>) {
      if (payload.sortOrder) state.sortOrder = [...payload.sortOrder];
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const rewardsReducer = rewards.reducer;
export const {dropRewards, setRewards, setRewardsSortOrder} = rewards.actions;

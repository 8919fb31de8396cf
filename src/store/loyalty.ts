import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {LoyaltyLevel} from '@/services/records';
import {resetAllStateAction} from './globalActions';

type LoyaltyState = {
  global?: LoyaltyLevel;
  gameLevels?: {[levelId: string]: LoyaltyLevel};
  boostedXP?: boolean;
};

const initialState: LoyaltyState = {};

const loyalty = createSlice({
  name: 'loyalty',
  initialState,
  reducers: {
    setUserLevels(state, {payload}: PayloadAction<LoyaltyState>) {
      state.global = payload.global;
      state.gameLevels = payload.gameLevels;
      state.boostedXP = payload.boostedXP;
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const loyaltyReducer = loyalty.reducer;
export const {setUserLevels} = loyalty.actions;

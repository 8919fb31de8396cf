import {createSelector} from '@reduxjs/toolkit';

import type {LoyaltyLevel} from '@/services/records';
import type {RootState} from '../rootReducer';

export const selectGlobalLevel = (state: RootState) => state.loyalty.global;
export const selectBoostedXP = (state: RootState) => state.loyalty.boostedXP;
export const selectGameLevel =
  ({gameLevel}: {gameLevel: string}) =>
  (state: RootState): LoyaltyLevel | undefined =>
    state.loyalty.gameLevels?.[gameLevel];
export const selectSortedGameLevels = createSelector(
  (state: RootState) => state.loyalty.gameLevels,
  levels => Object.values(levels ?? {}).sort((a, b) => b.priority - a.priority),
);

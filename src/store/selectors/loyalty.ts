import {createSelector} from '@reduxjs/toolkit';

import type {LoyaltyLevel} from '@/services/records';
import type {RootState} from '../rootReducer';
import {selectAccessToken} from './authentication';

export const selectGlobalLevel = (state: RootState) => state.loyalty.global;

/** Returns true until the signed-in player's levels are loaded. */
export const selectAreLevelsLoading = (state: RootState) =>
  Boolean(selectAccessToken(state)) && !state.loyalty.gameLevels;

/** Returns the player's global level and game levels as numbers. Undefined until the levels are loaded. */
export function selectReachedLevels({loyalty: {global, gameLevels}}: RootState) {
  if (!gameLevels) return undefined;
  return [global, ...Object.values(gameLevels)].map(level => level?.level);
}

export const selectBoostedXP = (state: RootState) => state.loyalty.boostedXP;

export const selectGameLevel =
  ({gameLevel}: {gameLevel: string}) =>
  (state: RootState): LoyaltyLevel | undefined =>
    state.loyalty.gameLevels?.[gameLevel];

export const selectSortedGameLevels = createSelector(
  (state: RootState) => state.loyalty.gameLevels,
  levels => Object.values(levels ?? {}).sort((a, b) => b.priority - a.priority),
);

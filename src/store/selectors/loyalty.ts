import {createSelector} from '@reduxjs/toolkit';

import type {LoyaltyLevel} from '@/services/records';
import type {RootState} from '../rootReducer';
import {selectAccessToken} from './authentication';

export const selectGlobalLevel = (state: RootState) => state.loyalty.global;
/** The player has levels, and the servers haven't told them yet. */
export const selectAreLevelsLoading = (state: RootState) =>
  Boolean(selectAccessToken(state)) && !state.loyalty.gameLevels;
/** In all games, and above them. */
export const selectReachedLevels = ({loyalty: {global, gameLevels}}: RootState) =>
  gameLevels && [global, ...Object.values(gameLevels)].map(reached => reached?.level);
export const selectBoostedXP = (state: RootState) => state.loyalty.boostedXP;
export const selectGameLevel =
  ({gameLevel}: {gameLevel: string}) =>
  (state: RootState): LoyaltyLevel | undefined =>
    state.loyalty.gameLevels?.[gameLevel];
export const selectSortedGameLevels = createSelector(
  (state: RootState) => state.loyalty.gameLevels,
  levels => Object.values(levels ?? {}).sort((a, b) => b.priority - a.priority),
);

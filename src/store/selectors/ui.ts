import type {RootState} from '../rootReducer';

export const selectPreparedXpoint = (state: RootState) => state.ui.preparedXpoint;
export const selectXpointToken = (state: RootState) => state.ui.xpointToken;
export const selectRefreshHistoryTrigger = (state: RootState) => state.ui.refreshHistoryTrigger;
export const selectAreEntriesLoaded = (state: RootState) => state.ui.areEntriesLoaded;
export const selectClaimedRecords = (state: RootState) => state.ui.claimedRecords;
export const selectIsLoadingGlobal = (state: RootState) => state.ui.isLoadingGlobal;
export const selectLaunchURL = (state: RootState) => state.ui.launchURL;
export const selectFetchRewardsWithMultiplier = (state: RootState) => state.ui.fetchRewardsWithMultiplier;
export const selectCanShowProgressAnimation = (state: RootState) => state.ui.canShowProgressAnimation;
export const selectIsViewingWheel = () => (state: RootState) => state.ui.viewingWheel;
export const selectIsViewingPickEm = () => (state: RootState) => state.ui.viewingPickEmLobby;
export const selectViewedWin =
  ({entryId}: {entryId: string}) =>
  (state: RootState): true | undefined =>
    state.ui.viewedWins[entryId];

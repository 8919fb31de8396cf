import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {Product} from '@/constants/edition';
import {setEntries} from './entries';
import {resetAllStateAction} from './globalActions';

type UiState = {
  /** Whether the location SDK is initialized for the signed-in player. */
  preparedXpoint: boolean;
  xpointToken: string;
  /** Toggled to refetch the entry history. The value itself has no meaning. */
  refreshHistoryTrigger: boolean;
  isLoadingGlobal: boolean;
  /** Until this is true, an empty list of entries doesn't mean that the player has none. */
  areEntriesLoaded: boolean;
  /** IDs of the transactions or entries that belong to payments on this device, by payment ID. */
  claimedRecords: {[paymentId: string]: string};
  /** JSON with the protocol, host name, and query of the link that launched the app. */
  launchURL: string | null;
  /** Winning entries that the player has opened. The confetti appears only the first time. */
  viewedWins: {[entryId: string]: true};
  viewingWheel: boolean;
  viewingPickEmLobby: boolean;
  /** Whether price requests also ask for the applicable rewards, which only the review screens show. */
  fetchRewardsWithMultiplier: boolean;
  /** False while another screen covers the loyalty progress bar. */
  canShowProgressAnimation: boolean;
};

const initialState: UiState = {
  preparedXpoint: false,
  xpointToken: '',
  refreshHistoryTrigger: false,
  isLoadingGlobal: true,
  areEntriesLoaded: false,
  claimedRecords: {},
  launchURL: null,
  viewedWins: {},
  viewingWheel: false,
  viewingPickEmLobby: Product.select<boolean>({default: true, sports_tessel: false}),
  fetchRewardsWithMultiplier: false,
  canShowProgressAnimation: true,
};

type FieldAction<Field extends keyof UiState> = PayloadAction<Pick<UiState, Field>>;

const ui = createSlice({
  name: 'ui',
  initialState,
  reducers: {
    setPreparedXpoint(state) {
      state.preparedXpoint = true;
    },
    setXpointToken(state, {payload}: FieldAction<'xpointToken'>) {
      state.xpointToken = payload.xpointToken;
    },
    triggerRefreshHistory(state) {
      state.refreshHistoryTrigger = !state.refreshHistoryTrigger;
    },
    setIsLoadingGlobal(state, {payload}: PayloadAction<{isLoading: boolean}>) {
      state.isLoadingGlobal = payload.isLoading;
    },
    setLaunchURL(state, {payload}: PayloadAction<{initialURL: string}>) {
      state.launchURL = payload.initialURL;
    },
    setClaimedRecord(state, {payload}: PayloadAction<{paymentId: string; recordId: string}>) {
      state.claimedRecords[payload.paymentId] = payload.recordId;
    },
    setViewedWin(state, {payload}: PayloadAction<{entryId: string}>) {
      state.viewedWins[payload.entryId] = true;
    },
    setViewingWheel(state, {payload}: FieldAction<'viewingWheel'>) {
      state.viewingWheel = payload.viewingWheel;
    },
    setViewingPickEmLobby(state, {payload}: FieldAction<'viewingPickEmLobby'>) {
      state.viewingPickEmLobby = payload.viewingPickEmLobby;
    },
    setFetchRewardsWithMultiplier(state, {payload}: FieldAction<'fetchRewardsWithMultiplier'>) {
      state.fetchRewardsWithMultiplier = payload.fetchRewardsWithMultiplier;
    },
    setCanShowProgressAnimation(state, {payload}: FieldAction<'canShowProgressAnimation'>) {
      state.canShowProgressAnimation = payload.canShowProgressAnimation;
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAllStateAction, ({launchURL}) => ({...initialState, launchURL}))
      .addCase(setEntries, state => {
        state.areEntriesLoaded = true;
      }),
});

export const uiReducer = ui.reducer;
export const {
  setPreparedXpoint,
  setXpointToken,
  triggerRefreshHistory,
  setIsLoadingGlobal,
  setLaunchURL,
  setClaimedRecord,
  setViewedWin,
  setViewingWheel,
  setViewingPickEmLobby,
  setFetchRewardsWithMultiplier,
  setCanShowProgressAnimation,
} = ui.actions;

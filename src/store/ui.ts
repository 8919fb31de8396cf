import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {Product} from '@/constants/edition';
import {setEntries} from './entries';
import {resetAllStateAction} from './globalActions';

type UiState = {
  /** The location module is ready and knows the player who is signed in. */
  preparedXpoint: boolean;
  xpointToken: string;
  /** Only its change means something: the entry history must be fetched again. */
  refreshHistoryTrigger: boolean;
  isLoadingGlobal: boolean;
  /** Until the player's entries were loaded once, an empty list says nothing. */
  areEntriesLoaded: boolean;
  /** Entries that this client has made, also those that the player's list lacks yet. */
  createdEntries: {[entryId: string]: true};
  /** The link that launched the client, as JSON text. */
  launchURL: string | null;
  /** Entries whose win was celebrated. */
  viewedWins: {[entryId: string]: true};
  viewingWheel: boolean;
  viewingPickEmLobby: boolean;
  /** A review screen is open, so pricing the picks also asks which rewards apply. */
  fetchRewardsWithMultiplier: boolean;
  /** Nothing covers the loyalty progress bar. */
  canShowProgressAnimation: boolean;
};

const initialState: UiState = {
  preparedXpoint: false,
  xpointToken: '',
  refreshHistoryTrigger: false,
  isLoadingGlobal: true,
  areEntriesLoaded: false,
  createdEntries: {},
  launchURL: null,
  viewedWins: {},
  viewingWheel: false,
  viewingPickEmLobby: Product.select<boolean>({default: true, sports_tessel: false}),
  fetchRewardsWithMultiplier: false,
  canShowProgressAnimation: true,
};

type Given<Field extends keyof UiState> = PayloadAction<Pick<UiState, Field>>;

const ui = createSlice({
  name: 'ui',
  initialState,
  reducers: {
    setPreparedXpoint(state) {
      state.preparedXpoint = true;
    },
    setXpointToken(state, {payload}: Given<'xpointToken'>) {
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
    addCreatedEntry(state, {payload}: PayloadAction<{entryId: string}>) {
      state.createdEntries[payload.entryId] = true;
    },
    setViewedWin(state, {payload}: PayloadAction<{entryId: string}>) {
      state.viewedWins[payload.entryId] = true;
    },
    setViewingWheel(state, {payload}: Given<'viewingWheel'>) {
      state.viewingWheel = payload.viewingWheel;
    },
    setViewingPickEmLobby(state, {payload}: Given<'viewingPickEmLobby'>) {
      state.viewingPickEmLobby = payload.viewingPickEmLobby;
    },
    setFetchRewardsWithMultiplier(state, {payload}: Given<'fetchRewardsWithMultiplier'>) {
      state.fetchRewardsWithMultiplier = payload.fetchRewardsWithMultiplier;
    },
    setCanShowProgressAnimation(state, {payload}: Given<'canShowProgressAnimation'>) {
      state.canShowProgressAnimation = payload.canShowProgressAnimation;
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAllStateAction, ({launchURL}) => ({...initialState, launchURL}))
      .addCase(setEntries, state => void (state.areEntriesLoaded = true)),
});

export const uiReducer = ui.reducer;
export const {
  setPreparedXpoint,
  setXpointToken,
  triggerRefreshHistory,
  setIsLoadingGlobal,
  setLaunchURL,
  addCreatedEntry,
  setViewedWin,
  setViewingWheel,
  setViewingPickEmLobby,
  setFetchRewardsWithMultiplier,
  setCanShowProgressAnimation,
} = ui.actions;

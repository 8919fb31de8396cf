import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {Environments, type EnvironmentName} from '@/constants/environments';
import type {MarketingPopup} from '@/services/records';
import type {DeviceLocation} from '@/utils/location';
import {setUserId} from './authentication';
import {rehydratedLate, resetAllStateAction} from './globalActions';

/** Moments are kept as date texts: whatever is stored must survive JSON. */
type DateText = string;

/** The server counts it as shown, but its player hasn't seen it yet. */
export type UnseenPopup = {id: string; userId: string; popup: MarketingPopup};

type SettingsState = {
  referralLink: string | null;
  savedXpointLocation: boolean;
  deviceLocation: DeviceLocation | null;
  askedNotifications: DateText | null;
  /** Players whose consent was withdrawn only because this device blocked notifications. */
  pausedPushConsents: string[];
  askedDeposit: DateText | null;
  askedAppReview: DateText | null;
  /** False: the player has never deposited. Null: not known yet. */
  hasDeposited: DateText | false | null;
  /** False: the player has never paid for an entry. Null: not known yet. */
  hasPlayed: DateText | false | null;
  /** The last date that `hasPlayed` held, whoever was signed in. */
  hasPlayedPersisted: DateText | null;
  hasRequestedWithdrawal: DateText | null;
  unseenPopups: UnseenPopup[];
  lastEnvironment: EnvironmentName;
  showAdminFeatures: boolean;
  shownWheelsFtue: boolean;
  shownSquadFtue: boolean;
  shownMultiLineFtue: DateText | null;
};

/** What belongs to a player; the rest is what this device was asked and shown. */
const signedOutSettings = {
  referralLink: null,
  savedXpointLocation: false,
  deviceLocation: null,
  askedDeposit: null,
  hasDeposited: null,
  hasPlayed: null,
  showAdminFeatures: false,
} satisfies Partial<SettingsState>;

const initialState: SettingsState = {
  ...signedOutSettings,
  askedNotifications: null,
  pausedPushConsents: [],
  askedAppReview: null,
  hasPlayedPersisted: null,
  hasRequestedWithdrawal: null,
  unseenPopups: [],
  lastEnvironment: Environments.production,
  shownWheelsFtue: false,
  shownSquadFtue: false,
  shownMultiLineFtue: null,
};

/** Lays what has changed since the start over what the device had kept. */
function recall(kept: SettingsState, current: SettingsState): SettingsState {
  const isChanged = ([name, value]: [string, unknown]) => value !== initialState[name as keyof SettingsState];
  return {
    ...kept,
    ...Object.fromEntries(Object.entries(current).filter(isChanged)),
    pausedPushConsents: [...kept.pausedPushConsents, ...current.pausedPushConsents],
    unseenPopups: [...kept.unseenPopups, ...current.unseenPopups],
    // Each start names its own.
    lastEnvironment: current.lastEnvironment,
  };
}

const now = () => new Date().toISOString();

/** Servers also send dates as numbers. What is neither text nor number doesn't tell one. */
function readDate(sent: unknown): DateText | false | null {
  if (typeof sent === 'string' || sent === false) return sent;
  const date = new Date(typeof sent === 'number' && sent !== 0 ? sent : NaN);
  return Number.isNaN(date.getTime()) ? null : date.toISOString();
}

/** Lays over the initial settings what the device kept: earlier clients stored replies as they came. */
export function restoreSettings(initial: SettingsState, kept?: object): SettingsState {
  const settings = {...initial, ...kept};
  return {
    ...settings,
    hasDeposited: readDate(settings.hasDeposited),
    hasPlayed: readDate(settings.hasPlayed),
    hasPlayedPersisted: readDate(settings.hasPlayedPersisted) || null,
    unseenPopups: Array.isArray(settings.unseenPopups) ? settings.unseenPopups : [],
  };
}

const settings = createSlice({
  name: 'settings',
  initialState,
  reducers: {
    setReferralLink(state, {payload}: PayloadAction<{url: string}>) {
      state.referralLink = payload.url;
    },
    setSavedXpointLocation(state) {
      state.savedXpointLocation = true;
    },
    setDeviceLocation(state, {payload}: PayloadAction<{location?: DeviceLocation | null}>) {
      if (payload.location) state.deviceLocation = payload.location;
    },
    setAskedNotifications(state) {
      state.askedNotifications = now();
    },
    setPushConsentPaused(state, {payload}: PayloadAction<{userId: string; isPaused: boolean}>) {
      const {userId, isPaused} = payload;
      const paused = new Set(state.pausedPushConsents);
      if (paused.has(userId) === isPaused) return;
      if (isPaused) paused.add(userId);
      else paused.delete(userId);
      state.pausedPushConsents = [...paused];
    },
    setAskedDeposit(state) {
      state.askedDeposit = now();
    },
    setAskedAppReview(state) {
      state.askedAppReview = now();
    },
    setHasDeposited(state, {payload}: PayloadAction<Pick<SettingsState, 'hasDeposited'>>) {
      state.hasDeposited = readDate(payload.hasDeposited);
    },
    setHasPlayed(state, {payload}: PayloadAction<Pick<SettingsState, 'hasPlayed'>>) {
      state.hasPlayed = readDate(payload.hasPlayed || false);
      if (state.hasPlayed) state.hasPlayedPersisted = state.hasPlayed;
    },
    setHasRequestedWithdrawal(state) {
      state.hasRequestedWithdrawal = now();
    },
    addUnseenPopup(state, {payload}: PayloadAction<UnseenPopup>) {
      state.unseenPopups.push(payload);
    },
    removeUnseenPopup(state, {payload}: PayloadAction<Pick<UnseenPopup, 'id'>>) {
      state.unseenPopups = state.unseenPopups.filter(({id}) => id !== payload.id);
    },
    setLastEnvironment(state, {payload}: PayloadAction<{environment: EnvironmentName}>) {
      state.lastEnvironment = payload.environment;
    },
    setShowAdminFeatures(state, {payload}: PayloadAction<Pick<SettingsState, 'showAdminFeatures'>>) {
      state.showAdminFeatures = payload.showAdminFeatures;
    },
    /** The environment stays: a forgotten one would reset everything at the next start. */
    resetSettings: ({lastEnvironment}) => ({...initialState, lastEnvironment}),
    setShownWheelsFtue(state) {
      state.shownWheelsFtue = true;
    },
    setShownSquadFtue(state) {
      state.shownSquadFtue = true;
    },
    setShownMultilineFtue(state) {
      state.shownMultiLineFtue = now();
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAllStateAction, state => ({...state, ...signedOutSettings}))
      // The last player's session may have been lost without a log-out. Where the device is, its visitor has told.
      .addCase(setUserId, state => ({...state, ...signedOutSettings, deviceLocation: state.deviceLocation}))
      .addCase(rehydratedLate, (state, {payload: {settings, isAnotherPlayer}}) =>
        recall(
          {...restoreSettings(initialState, settings), ...(isAnotherPlayer && signedOutSettings)},
          state,
        ),
      ),
});

export const settingsReducer = settings.reducer;
export const {
  setReferralLink,
  setSavedXpointLocation,
  setDeviceLocation,
  setAskedNotifications,
  setPushConsentPaused,
  setAskedDeposit,
  setAskedAppReview,
  setHasDeposited,
  setHasPlayed,
  setHasRequestedWithdrawal,
  addUnseenPopup,
  removeUnseenPopup,
  setLastEnvironment,
  setShowAdminFeatures,
  resetSettings,
  setShownWheelsFtue,
  setShownSquadFtue,
  setShownMultilineFtue,
} = settings.actions;

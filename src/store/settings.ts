import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {Environments, type EnvironmentName} from '@/constants/environments';
import type {MarketingPopup} from '@/services/records';
import type {DeviceLocation} from '@/utils/location';
import {setUserId} from './authentication';
import {rehydratedLate, resetAllStateAction} from './globalActions';

/** An ISO date string. The persisted state is JSON, which can't contain `Date` objects. */
type DateString = string;

/** A popup that the player hasn't seen yet. It's persisted, because the server sends it only once. */
export type UnseenPopup = {id: string; userId: string; popup: MarketingPopup};

type SettingsState = {
  referralLink: string | null;
  savedXpointLocation: boolean;
  deviceLocation: DeviceLocation | null;
  askedNotifications: DateString | null;
  /** IDs of players whose push consent turns on as soon as this device allows notifications. */
  pausedPushConsents: string[];
  askedDeposit: DateString | null;
  askedAppReview: DateString | null;
  /** Date of the last deposit, false if the player has never deposited, or null if unknown. */
  hasDeposited: DateString | false | null;
  /** Date of the last paid entry, false if there is none, or null if unknown. */
  hasPlayed: DateString | false | null;
  /** The last date stored in `hasPlayed`. It isn't cleared on logout, so it may belong to another player. */
  hasPlayedPersisted: DateString | null;
  hasRequestedWithdrawal: DateString | null;
  unseenPopups: UnseenPopup[];
  lastEnvironment: EnvironmentName;
  showAdminFeatures: boolean;
  shownWheelsFtue: boolean;
  shownSquadFtue: boolean;
  shownMultiLineFtue: DateString | null;
};

/** Settings that are reset on logout. All others belong to the device, not the player. */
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

const getCurrentDate = (): DateString => new Date().toISOString();

/** Converts timestamps to ISO dates, because the server can send either. Returns null for invalid values. */
function normalizeDate(value: unknown): DateString | false | null {
  if (typeof value === 'string' || value === false) return value;
  if (typeof value !== 'number' || value === 0) return null;
  const date = new Date(value);
  const isValid = !Number.isNaN(date.getTime());
  return isValid ? date.toISOString() : null;
}

/** Merges persisted settings into the current ones. Corrects invalid values from earlier versions of the app. */
export function restoreSettings(currentSettings: SettingsState, persistedSettings?: object): SettingsState {
  const settings = {...currentSettings, ...persistedSettings};
  return {
    ...settings,
    hasDeposited: normalizeDate(settings.hasDeposited),
    hasPlayed: normalizeDate(settings.hasPlayed),
    hasPlayedPersisted: normalizeDate(settings.hasPlayedPersisted) || null,
    unseenPopups: Array.isArray(settings.unseenPopups) ? settings.unseenPopups : [],
  };
}

/** Merges persisted settings that were read late. Settings that have changed since startup take precedence. */
function mergeLateSettings(persisted: SettingsState, current: SettingsState): SettingsState {
  const isChanged = ([name, value]: [string, unknown]) => value !== initialState[name as keyof SettingsState];
  const changedSettings = Object.fromEntries(Object.entries(current).filter(isChanged));
  return {
    ...persisted,
    ...changedSettings,
    pausedPushConsents: [...persisted.pausedPushConsents, ...current.pausedPushConsents],
    unseenPopups: [...persisted.unseenPopups, ...current.unseenPopups],
    // The app sets the environment at each startup, so the current value is always valid.
    lastEnvironment: current.lastEnvironment,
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
      state.askedNotifications = getCurrentDate();
    },
    setPushConsentPaused(state, {payload}: PayloadAction<{userId: string; isPaused: boolean}>) {
      const {userId, isPaused} = payload;
      const wasPaused = state.pausedPushConsents.includes(userId);
      if (wasPaused === isPaused) return;
      if (isPaused) state.pausedPushConsents.push(userId);
      else state.pausedPushConsents = state.pausedPushConsents.filter(id => id !== userId);
    },
    setAskedDeposit(state) {
      state.askedDeposit = getCurrentDate();
    },
    setAskedAppReview(state) {
      state.askedAppReview = getCurrentDate();
    },
    setHasDeposited(state, {payload}: PayloadAction<Pick<SettingsState, 'hasDeposited'>>) {
      state.hasDeposited = normalizeDate(payload.hasDeposited);
    },
    setHasPlayed(state, {payload}: PayloadAction<Pick<SettingsState, 'hasPlayed'>>) {
      state.hasPlayed = normalizeDate(payload.hasPlayed || false);
      if (state.hasPlayed) state.hasPlayedPersisted = state.hasPlayed;
    },
    setHasRequestedWithdrawal(state) {
      state.hasRequestedWithdrawal = getCurrentDate();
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
    /** Keeps the environment, because changing it would log the player out at the next startup. */
    resetSettings: ({lastEnvironment}) => ({...initialState, lastEnvironment}),
    setShownWheelsFtue(state) {
      state.shownWheelsFtue = true;
    },
    setShownSquadFtue(state) {
      state.shownSquadFtue = true;
    },
    setShownMultilineFtue(state) {
      state.shownMultiLineFtue = getCurrentDate();
    },
  },
  extraReducers: builder =>
    builder
      .addCase(resetAllStateAction, state => ({...state, ...signedOutSettings}))
      // The previous player's session may have ended without a logout, so reset their settings now. Keep the location,
      // which was set during the new player's login.
      .addCase(setUserId, state => ({...state, ...signedOutSettings, deviceLocation: state.deviceLocation}))
      .addCase(rehydratedLate, (state, {payload}) => {
        const persistedSettings = restoreSettings(initialState, payload.settings);
        if (payload.isAnotherPlayer) Object.assign(persistedSettings, signedOutSettings);
        return mergeLateSettings(persistedSettings, state);
      }),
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

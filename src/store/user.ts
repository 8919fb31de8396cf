import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {
  IdentityVerification,
  User,
  UserEvents,
  UserProfile,
  WalletBalance,
  WalletBalanceResponse,
} from '@/services/records';
import {isDefined} from '@/utils/nullish';
import {resetAllStateAction} from './globalActions';

type UserState = {
  userId: string | null;
  profile: UserProfile | null;
  details: User['details'] | null;
  wallet: Partial<WalletBalance> | null;
  /** Like `wallet`, but amounts that the server hasn't sent are undefined instead of 0. */
  loadedBalances: Partial<WalletBalance> | null;
  events: UserEvents | null;
  roles: string[] | null;
  fcmToken: string | null;
};

const initialState: UserState = {
  userId: null,
  profile: null,
  details: null,
  wallet: null,
  loadedBalances: null,
  events: null,
  roles: null,
  fcmToken: null,
};

function updateProfileIfLoaded({profile}: UserState, changes: UserProfile) {
  if (profile) Object.assign(profile, changes);
}

function updateVerificationIfLoaded({events}: UserState, changes: IdentityVerification) {
  if (events) events.identityVerification = {...events.identityVerification, ...changes};
}

const user = createSlice({
  name: 'user',
  initialState,
  reducers: {
    setUser(state, {payload}: PayloadAction<User>) {
      state.userId = payload._id;
      state.profile = payload.profile ?? {};
      state.details = payload.details ?? {};
      state.events = payload.events ?? {};
      state.roles = payload.roles ?? [];
    },
    setUsername(state, {payload}: PayloadAction<{username: string}>) {
      updateProfileIfLoaded(state, {username: payload.username});
    },
    setProfileImage(state, {payload}: PayloadAction<{path: string}>) {
      const image = {...state.profile?.image, path: payload.path, visible: 'true'};
      // The new image isn't hidden, even if the previous one was.
      if (image.status === 'hidden') delete image.status;
      updateProfileIfLoaded(state, {image});
    },
    setEmail(state, {payload}: PayloadAction<{email: string; verified?: boolean}>) {
      updateProfileIfLoaded(state, {email: {address: payload.email, verified: payload.verified ?? false}});
    },
    setPhone(state, {payload}: PayloadAction<{phone: string; verified?: boolean}>) {
      updateProfileIfLoaded(state, {phone: {number: payload.phone, verified: payload.verified ?? false}});
    },
    setVerificationStatus(state, {payload}: PayloadAction<{verificationStatus: boolean}>) {
      updateVerificationIfLoaded(state, {verified: payload.verificationStatus});
    },
    setIsOutOfVerificationAttempts(state) {
      updateVerificationIfLoaded(state, {attemptsRemaining: 0});
    },
    setHasAttemptedToVerify(state) {
      updateVerificationIfLoaded(state, {hasAttemptedToVerify: true});
    },
    /** Keeps amounts that aren't in the response. */
    setUserBalance(state, {payload}: PayloadAction<WalletBalanceResponse>) {
      const loadedBalances = {...state.loadedBalances};
      for (const amount of ['currentBalance', 'bonusBalance', 'withdrawableBalance'] as const) {
        if (isDefined(payload[amount])) loadedBalances[amount] = payload[amount];
      }
      state.loadedBalances = loadedBalances;
      const emptyWallet = {currentBalance: 0, bonusBalance: 0, withdrawableBalance: 0};
      state.wallet = {...emptyWallet, ...state.wallet, ...loadedBalances};
    },
    setUserFCMToken(state, {payload}: PayloadAction<{token: string}>) {
      state.fcmToken = payload.token;
    },
  },
  extraReducers: builder => builder.addCase(resetAllStateAction, () => initialState),
});

export const userReducer = user.reducer;
export const {
  setUser,
  setUsername,
  setProfileImage,
  setEmail,
  setPhone,
  setVerificationStatus,
  setIsOutOfVerificationAttempts,
  setHasAttemptedToVerify,
  setUserBalance,
  setUserFCMToken,
} = user.actions;

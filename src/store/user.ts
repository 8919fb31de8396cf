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
  /** Those amounts of the wallet that the backend has told: there the others stand as 0. */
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

/** A change of a part has nothing to change until the user was fetched. */
const mergeProfile = (state: UserState, change: UserProfile) => {
  if (state.profile) Object.assign(state.profile, change);
};
const mergeVerification = (state: UserState, change: IdentityVerification) => {
  if (state.events) state.events.identityVerification = {...state.events.identityVerification, ...change};
};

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
      mergeProfile(state, {username: payload.username});
    },
    setProfileImage(state, {payload}: PayloadAction<{path: string}>) {
      const image = {...state.profile?.image, path: payload.path, visible: 'true'};
      // Only the old picture was taken down.
      if (image.status === 'hidden') delete image.status;
      mergeProfile(state, {image});
    },
    setEmail(state, {payload}: PayloadAction<{email: string; verified?: boolean}>) {
      mergeProfile(state, {email: {address: payload.email, verified: payload.verified ?? false}});
    },
    setPhone(state, {payload}: PayloadAction<{phone: string; verified?: boolean}>) {
      mergeProfile(state, {phone: {number: payload.phone, verified: payload.verified ?? false}});
    },
    setVerificationStatus(state, {payload}: PayloadAction<{verificationStatus: boolean}>) {
      mergeVerification(state, {verified: payload.verificationStatus});
    },
    setIsOutOfVerificationAttempts(state) {
      mergeVerification(state, {attemptsRemaining: 0});
    },
    setHasAttemptedToVerify(state) {
      mergeVerification(state, {hasAttemptedToVerify: true});
    },
    /** An amount that is missing keeps its last known value. */
    setUserBalance(state, {payload}: PayloadAction<WalletBalanceResponse>) {
      const known = {...state.loadedBalances};
      for (const amount of ['currentBalance', 'bonusBalance', 'withdrawableBalance'] as const) {
        if (isDefined(payload[amount])) known[amount] = payload[amount];
      }
      state.loadedBalances = known;
      state.wallet = {currentBalance: 0, bonusBalance: 0, withdrawableBalance: 0, ...state.wallet, ...known};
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

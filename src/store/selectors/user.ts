import type {RootState} from '../rootReducer';

export const selectIsUserLoaded = (state: RootState) => state.user.userId !== null;
export const selectUserProfile = (state: RootState) => state.user.profile;
export const selectUserUsername = (state: RootState) => state.user.profile?.username;
export const selectUserEmail = (state: RootState) => state.user.profile?.email?.address;
export const selectUserProfileImage = (state: RootState) => state.user.profile?.image;
export const selectUserPushNotificationsConsent = (state: RootState) =>
  state.user.profile?.consent?.marketingPush;
export const selectUserRoles = (state: RootState) => state.user.roles;

const getIdentityVerification = (state: RootState) => state.user.events?.identityVerification;

export const selectIdentityVerificationStatus = (state: RootState) =>
  getIdentityVerification(state)?.verified || false;
export const selectIsVerified = selectIdentityVerificationStatus;

/** The server sends null when no attempts remain. A missing value means that the number is unknown. */
export function selectIsOutOfVerificationAttempts(state: RootState) {
  const attemptsRemaining = getIdentityVerification(state)?.attemptsRemaining;
  return attemptsRemaining !== undefined && (attemptsRemaining ?? 0) <= 0;
}

export function selectHasUserAttemptedToVerify(state: RootState) {
  const {verified, attemptsRemaining, hasAttemptedToVerify} = getIdentityVerification(state) ?? {};
  return Boolean(verified || attemptsRemaining || hasAttemptedToVerify);
}

/**
 * Use this to display amounts. Amounts that the server hasn't sent are undefined here, but 0 in `selectUserBalance`.
 */
export const selectLoadedBalances = (state: RootState) => state.user.loadedBalances;

export function selectUserBalance(state: RootState) {
  const {wallet} = state.user;
  if (!wallet || !Object.keys(wallet).length) return null;
  const {currentBalance = 0, bonusBalance = 0, withdrawableBalance = 0} = wallet;
  return {currentBalance, bonusBalance, withdrawableBalance};
}

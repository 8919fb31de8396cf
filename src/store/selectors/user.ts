import type {RootState} from '../rootReducer';

/** Whether the signed-in player's record has arrived. */
export const selectIsUserLoaded = (state: RootState) => state.user.userId !== null;
export const selectUserProfile = (state: RootState) => state.user.profile;
export const selectUserUsername = (state: RootState) => state.user.profile?.username;
export const selectUserEmail = (state: RootState) => state.user.profile?.email?.address;
export const selectUserProfileImage = (state: RootState) => state.user.profile?.image;
export const selectUserPushNotificationsConsent = (state: RootState) =>
  state.user.profile?.consent?.marketingPush;
export const selectUserRoles = (state: RootState) => state.user.roles;

const identityVerification = (state: RootState) => state.user.events?.identityVerification;

export const selectIdentityVerificationStatus = (state: RootState) =>
  identityVerification(state)?.verified || false;
export const selectIsVerified = selectIdentityVerificationStatus;

/** The server writes null when the attempts are used up. An absent number only means that nothing is known. */
export function selectIsOutOfVerificationAttempts(state: RootState) {
  const attemptsRemaining = identityVerification(state)?.attemptsRemaining;
  return attemptsRemaining !== undefined && (attemptsRemaining ?? 0) <= 0;
}

export function selectHasUserAttemptedToVerify(state: RootState) {
  const {verified, attemptsRemaining, hasAttemptedToVerify} = identityVerification(state) ?? {};
  return Boolean(verified || attemptsRemaining || hasAttemptedToVerify);
}

/** For what players are told of their money: an amount that the backend hasn't told is missing here, not 0. */
export const selectLoadedBalances = (state: RootState) => state.user.loadedBalances;

export function selectUserBalance(state: RootState) {
  const {wallet} = state.user;
  if (!wallet || !Object.keys(wallet).length) return null;
  const {currentBalance = 0, bonusBalance = 0, withdrawableBalance = 0} = wallet;
  return {currentBalance, bonusBalance, withdrawableBalance};
}

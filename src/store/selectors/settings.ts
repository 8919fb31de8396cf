/*
 * Reads the settings slice. The deposit, play and app review selectors convert a stored string to
 * a Date through `toDate`, and the others return the stored value as it is. Each conversion
 * creates a new Date, so two reads of the same setting are equal in time but not by reference.
 */
import type {RootState} from '../rootReducer';

/** Converts stored dates. Returns other values, such as null or false, unchanged. */
const toDate = <Empty>(value: string | Empty) => (typeof value === 'string' ? new Date(value) : value);

export const selectReferralLink = (state: RootState) => state.settings.referralLink;
export const selectHasSavedLocation = (state: RootState) => state.settings.savedXpointLocation;
export const selectLastEnvironment = (state: RootState) => state.settings.lastEnvironment;
export const selectLastAskedNotifications = (state: RootState) => state.settings.askedNotifications;
export const selectPausedPushConsents = (state: RootState) => state.settings.pausedPushConsents;
export const selectUnseenPopups = (state: RootState) => state.settings.unseenPopups;
export const selectLastAskedToDeposit = (state: RootState) => state.settings.askedDeposit;
export const selectShowAdminFeatures = (state: RootState) => state.settings.showAdminFeatures;
export const selectHasDeposited = (state: RootState) => toDate(state.settings.hasDeposited);
export const selectHasPlayed = (state: RootState) => toDate(state.settings.hasPlayed);
/**
 * An unset value becomes false before the conversion, so callers don't have to tell null or
 * undefined apart from false.
 */
export const selectAskedForAppReview = (state: RootState) => toDate(state.settings.askedAppReview || false);
export const selectShownWheelsFTUE = (state: RootState) => state.settings.shownWheelsFtue;
export const selectShownSquadFTUE = (state: RootState) => state.settings.shownSquadFtue;
export const selectShownMultiLineFtue = (state: RootState) => state.settings.shownMultiLineFtue;

/*
 * Reads the access token and user ID from the state.
 */
import type {RootState} from '../rootReducer';

export const selectAccessToken = (state: RootState) => state.authentication.accessToken;
/**
 * The fallback spares callers a null check.
 */
export const selectUserId = (state: RootState) => state.authentication.userId ?? '';

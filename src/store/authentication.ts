import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {resetAllStateAction} from './globalActions';

type AuthenticationState = {
  /** Null while signed out. */
  accessToken: string | null;
  refreshToken: string | null;
  /** Used for requests while signed out. Not cleared on logout. */
  anonToken: string | null;
  userId: string | null;
};

const initialState: AuthenticationState = {
  accessToken: null,
  refreshToken: null,
  anonToken: null,
  userId: null,
};

const authentication = createSlice({
  name: 'authentication',
  initialState,
  reducers: {
    setTokens(state, {payload}: PayloadAction<Pick<AuthenticationState, 'accessToken' | 'refreshToken'>>) {
      state.accessToken = payload.accessToken;
      state.refreshToken = payload.refreshToken;
    },
    setAnonToken(state, {payload}: PayloadAction<Pick<AuthenticationState, 'anonToken'>>) {
      state.anonToken = payload.anonToken;
    },
    setUserId(state, {payload}: PayloadAction<Pick<AuthenticationState, 'userId'>>) {
      state.userId = payload.userId;
    },
  },
  extraReducers: builder =>
    builder.addCase(resetAllStateAction, ({anonToken}) => ({...initialState, anonToken})),
});

export const authenticationReducer = authentication.reducer;
export const {setTokens, setAnonToken, setUserId} = authentication.actions;

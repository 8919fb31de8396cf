/*
 * Combines the slice reducers into one and derives the type of the whole state from the result.
 * The keys determine where selectors find a slice, for example `state.authentication.userId`.
 * Every action reaches all slices, so a single global action can reset several of them at once.
 */
import {combineReducers} from '@reduxjs/toolkit';
import {authenticationReducer} from './authentication';
import {communityReducer} from './community';
import {contestReducer} from './contests';
import {entryReducer} from './entries';
import {lobbyReducer} from './lobby';
import {loyaltyReducer} from './loyalty';
import {paymentsReducer} from './payments';
import {pickEmReducer} from './pickEm';
import {registrationReducer} from './registration';
import {rewardsReducer} from './rewards';
import {settingsReducer} from './settings';
import {squadReducer} from './squad';
import {uiReducer} from './ui';
import {userReducer} from './user';

export const rootReducer = combineReducers({
  authentication: authenticationReducer,
  user: userReducer,
  registration: registrationReducer,
  community: communityReducer,
  ui: uiReducer,
  settings: settingsReducer,
  payments: paymentsReducer,
  pickEm: pickEmReducer,
  contests: contestReducer,
  entries: entryReducer,
  lobby: lobbyReducer,
  squad: squadReducer,
  rewards: rewardsReducer,
  loyalty: loyaltyReducer,
});

/**
 * Inferred from the reducer, so a slice added above appears here too.
 */
export type RootState = ReturnType<typeof rootReducer>;

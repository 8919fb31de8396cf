/*
 * Puts example components in a Redux store that belongs to the chosen persona. The stores are
 * built once, when the module loads, with the app's own reducer and actions, so components find
 * the same shape of state as in the app. Examples with the same persona share a store, so what one
 * of them dispatches shows in the others.
 */
import {configureStore} from '@reduxjs/toolkit';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';

import type {Reward} from '@/services/records';
import {rootReducer} from '@/store';
import {setTokens} from '@/store/authentication';
import {setUserLevels} from '@/store/loyalty';
import {setRewards} from '@/store/rewards';
import {setUser, setUserBalance} from '@/store/user';

const level = {
  _id: 'global',
  level: 7,
  percentage: 0.6,
  priority: 1,
  title: {i18nKey: 'loyalty.levelTitles.global'},
  progressTitle: {i18nKey: ''},
};

/**
 * The `_id` has to stay equal to the key under which `createPlayerStore` puts the reward in
 * `rewardsMap`.
 */
const reward: Reward = {_id: 'boost', type: 'payoutBoost', title: 'Boost', sortPriority: []};

/** Creates a store with a signed-in player. Separate stores let the gallery show several players at the same time. */
function createPlayerStore({balance, boostedXP = false}: {balance: number; boostedXP?: boolean}) {
  const store = configureStore({reducer: rootReducer});
  store.dispatch(setTokens({accessToken: 'gallery', refreshToken: 'gallery'}));
  store.dispatch(setUser({_id: 'gallery', profile: {username: 'sam', image: {path: '/avatars/sam.png'}}}));
  store.dispatch(setUserBalance({currentBalance: balance, bonusBalance: 0, withdrawableBalance: balance}));
  store.dispatch(setUserLevels({global: level, boostedXP}));
  store.dispatch(setRewards({rewardsMap: {boost: reward}}));
  return store;
}

/**
 * The visitor keeps the reducers' initial state. The newcomer has the player's level 7 and reward,
 * and differs only in the zero balance and the boosted XP.
 */
const stores = {
  visitor: configureStore({reducer: rootReducer}),
  player: createPlayerStore({balance: 123450}),
  newcomer: createPlayerStore({balance: 0, boostedXP: true}),
};

export const PersonaProvider = ({persona, children}: {persona: keyof typeof stores; children: ReactNode}) => (
  <Provider store={stores[persona]}>{children}</Provider>
);
